import { answersForAnalytics, readAnswers, readInsights } from '@/core/account/answers'
import { getLearnerId } from '@/core/account/useAuth'
import { usePlanStore } from '@/core/stores/usePlanStore'
import { analytics } from '@/platform/services/analytics'
import { buildPlan } from './buildPlan'

/**
 * Adds the language that the learner has chosen, and generates its plan. If that fails and the learner does not try
 * again, the home shows the previous language.
 */
export async function addLanguage(isOver: () => boolean) {
  const userId = getLearnerId()
  if (!userId) return
  const answers = readAnswers()
  const request = { ...answers, userId, insights: readInsights() }
  const event = { ...answersForAnalytics(answers), source: 'new_language_handoff' }
  analytics.capture('user_new_language_generate_plan_started', event)
  await buildPlan({
    generate: () => usePlanStore.getState().generatePlanLanguageOnboarding(request),
    isOver,
    onReady: () => analytics.capture('user_new_language_generate_plan_completed', event),
  })
}
