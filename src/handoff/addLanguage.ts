import { useAuth } from '@/core/account/useAuth'
import { clearOnboardingSelections } from '@/core/account/useUserOnboardingData'
import type { OnboardingInsight } from '@/core/records/plan'
import { usePlanStore } from '@/core/stores/usePlanStore'
import { waitForNextFrame } from '@/core/waiting'
import { analytics } from '@/platform/analytics'
import { answersForAnalytics, type OnboardingAnswers } from './answers'
import { buildPlan } from './buildPlan'
import { useOnboardingHomeHandoffStore } from './useOnboardingHomeHandoffStore'

export type HandoffJob = {
  answers: OnboardingAnswers
  insights: OnboardingInsight[]
  isOver: () => boolean
}

/**
 * Adds the language that the learner has chosen, and generates its plan. If that fails and the learner does not try
 * again, the home shows the previous language.
 */
export async function addLanguage({ answers, insights, isOver }: HandoffJob) {
  const event = { ...answersForAnalytics(answers), source: 'new_language_handoff' }
  const userId = useAuth.getState().user?.id
  if (userId) {
    analytics.capture('user_new_language_generate_plan_started', event)
    const { generatePlanLanguageOnboarding } = usePlanStore.getState()
    await buildPlan({
      generate: () => generatePlanLanguageOnboarding({ ...answers, userId, insights }),
      isOver,
      onReady: () => analytics.capture('user_new_language_generate_plan_completed', event),
    })
  }
  await waitForNextFrame()
  if (isOver()) return
  useOnboardingHomeHandoffStore.getState().requestFinish()
  clearOnboardingSelections()
}
