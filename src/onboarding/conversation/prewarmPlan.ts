import { getFirstPlan, hasFirstPlan } from '@/core/account/firstPlan'
import { captureError } from '@/core/report'
import { readAnswers } from '@/handoff/answers'

/** Generates the first plan while the learner creates an account. `createAccount` then gets the same plan. */
export async function prewarmPlan() {
  const answers = readAnswers()
  if (hasFirstPlan(answers)) return
  const { language, goal, level } = answers
  try {
    await getFirstPlan(answers, { language, goal, level, source: 'plan_preview_prewarm' })
  } catch (error) {
    captureError('[onboardingPlanPrewarm] Pre-warm generation failed', error)
  }
}
