import { type AnalyticsProperties, analytics } from '@/platform/analytics'
import { generatePlanOnboarding, type OnboardingPlanRequest } from '../api/plan'
import type { OnboardingPlan } from '../records/plan'
import { loadDeviceLanguage } from '../texts/languages'

export type FirstPlanAnswers = Omit<OnboardingPlanRequest, 'nativeLanguage'>

let latest: { key: string; plan: Promise<OnboardingPlan> } | undefined

const keyOf = ({ language, goal, level }: FirstPlanAnswers) => JSON.stringify([language, goal, level])

/** Returns whether the plan for these answers is ready or being generated. */
export const hasFirstPlan = (answers: FirstPlanAnswers) => latest?.key === keyOf(answers)

/**
 * Generates a new learner's first plan. Calls with the same answers share one request, so it can be sent before the
 * account exists. After a failure, the next call sends a new one. With `event`, analytics gets its start and its end.
 */
export function getFirstPlan(answers: FirstPlanAnswers, event?: AnalyticsProperties): Promise<OnboardingPlan> {
  if (latest && hasFirstPlan(answers)) return latest.plan
  const plan = generatePlan(answers, event)
  latest = { key: keyOf(answers), plan }
  plan.catch(() => {
    if (latest?.plan === plan) latest = undefined
  })
  return plan
}

async function generatePlan({ language, goal, level }: FirstPlanAnswers, event?: AnalyticsProperties) {
  if (event) analytics.capture('user_onboarding_generate_plan_started', event)
  const plan = await generatePlanOnboarding({ language, goal, level, nativeLanguage: await loadDeviceLanguage() })
  if (event) analytics.capture('user_onboarding_generate_plan_completed', event)
  return plan
}
