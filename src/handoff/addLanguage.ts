import { useAuth } from '@/core/account/useAuth'
import { clearOnboardingSelections } from '@/core/account/useUserOnboardingData'
import type { OnboardingInsight } from '@/core/records/plan'
import { PlanStatus } from '@/core/records/plan'
import { captureError } from '@/core/report'
import { usePlanStore } from '@/core/stores/usePlanStore'
import { useToastStore } from '@/core/stores/useToastStore'
import { waitForNextFrame } from '@/core/waiting'
import { analytics } from '@/platform/analytics'
import { answersForAnalytics, type OnboardingAnswers } from './answers'
import { useOnboardingHomeHandoffStore } from './useOnboardingHomeHandoffStore'
import { waitForHomePlan } from './waitForHomePlan'

export type HandoffJob = {
  answers: OnboardingAnswers
  insights: OnboardingInsight[]
  isOver: () => boolean
}

/**
 * Adds the language that the learner has chosen, and generates its plan. If that fails, the home shows the previous
 * language.
 */
export async function addLanguage({ answers, insights, isOver }: HandoffJob) {
  const event = { ...answersForAnalytics(answers), source: 'new_language_handoff' }
  try {
    const userId = useAuth.getState().user?.id
    if (!userId) throw new Error('[new-language handoff] No authenticated user.')
    analytics.capture('user_new_language_generate_plan_started', event)
    await usePlanStore.getState().generatePlanLanguageOnboarding({ ...answers, userId, insights })
    await waitForHomePlan()
    if (usePlanStore.getState().status === PlanStatus.READY) {
      analytics.capture('user_new_language_generate_plan_completed', event)
    }
  } catch (error) {
    captureError('[new-language handoff] Failed', error)
    useToastStore.getState().showError('error.plan.failed.title')
  }
  await waitForNextFrame()
  if (isOver()) return
  useOnboardingHomeHandoffStore.getState().requestFinish()
  clearOnboardingSelections()
}
