import { getFirstPlan, hasFirstPlan } from '@/core/account/firstPlan'
import { captureError } from '@/core/report'
import { readAnswers } from '@/handoff/answers'
import { analytics } from '@/platform/analytics'

/** Generates the first plan while the learner creates an account. `createAccount` then gets the same plan. */
export async function prewarmPlan() {
  const answers = readAnswers()
  if (hasFirstPlan(answers)) return
  const { language, goal, level } = answers
  const event = { language, goal, level, source: 'plan_preview_prewarm' }
  analytics.capture('user_onboarding_generate_plan_started', event)
  try {
    await getFirstPlan(answers)
    analytics.capture('user_onboarding_generate_plan_completed', event)
  } catch (error) {
    captureError('[onboardingPlanPrewarm] Pre-warm generation failed', error)
  }
}
