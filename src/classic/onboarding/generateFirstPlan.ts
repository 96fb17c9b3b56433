/*
 * Checks the answers that a plan can't do without, has the plan store generate the plan, and
 * reports the start and the completion to analytics. A failed generation is captured rather than
 * rethrown, so the caller learns of success through `onPlan`, not through the promise.
 */
import { useUserOnboardingData } from '@/core/account/useUserOnboardingData'
import { captureError } from '@/core/report'
import { useClassicToastStore } from '@/core/stores/useClassicToastStore'
import { usePlanStore } from '@/core/stores/usePlanStore'
import { analytics } from '@/platform/analytics'

/**
 * Generates the first plan from the learner's answers, then calls `onPlan`. `PlanLoadingPortal` shows the progress and
 * offers a retry.
 */
export async function generateFirstPlan(onPlan: () => void) {
  const answers = useUserOnboardingData.getState()
  const { selectedLanguage: language, selectedGoal: goal, selectedLevel: level } = answers
  // A missing answer ends in a toast, before the "started" event. The daily goal and the target
  // area aren't checked, as they go to analytics alone.
  if (!language || !goal || !level) {
    return useClassicToastStore
      .getState()
      .showError('error.onboarding.missingInfo.title', 'error.onboarding.missingInfo.message')
  }
  const report = (event: string) =>
    analytics.capture(`user_onboarding_generate_plan_${event}`, {
      language,
      goal,
      level,
      daily_learning_goal: answers.selectedDailyLearningGoal,
      target_area: answers.selectedTargetArea,
    })
  report('started')
  try {
    // The store calls back when the plan is there. `onPlan` runs first, so an error thrown in it
    // would keep "completed" from being sent.
    await usePlanStore.getState().generatePlanOnboarding({ language, goal, level }, () => {
      onPlan()
      report('completed')
    })
  } catch (error) {
    captureError('[handleNextStep] Failed to generate plan', error)
  }
}
