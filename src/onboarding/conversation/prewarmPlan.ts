import { startOnboardingPlanPrewarm } from '@/core/account/planPrewarm'
import { useUserOnboardingData } from '@/core/account/useUserOnboardingData'
import { detectDeviceLanguage } from '@/core/texts/languages'
import { readAnswers } from '@/handoff/answers'
import { analytics } from '@/platform/analytics'

/** Starts generating the first plan while the learner creates an account. Does nothing if it was started before. */
export function prewarmPlan() {
  const { generatedPlan, setGeneratedPlan } = useUserOnboardingData.getState()
  if (generatedPlan) return
  const { language, goal, level } = readAnswers()
  const event = { language, goal, level, source: 'plan_preview_prewarm' }
  const started = startOnboardingPlanPrewarm(
    { language, goal, level, nativeLanguage: detectDeviceLanguage() },
    (plan) => {
      setGeneratedPlan(plan)
      analytics.capture('user_onboarding_generate_plan_completed', event)
    },
  )
  if (started) analytics.capture('user_onboarding_generate_plan_started', event)
}
