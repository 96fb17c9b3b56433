import { analytics } from '@/platform/services/analytics'
import { generatePlanOnboarding } from '../api/plan'
import type { LanguageAnswers } from '../api/user'
import type { OnboardingPlan } from '../records/plan'
import { captureError } from '../report'
import { loadDeviceLanguage } from '../texts/languages'
import { answersForAnalytics, readAnswers } from './answers'

let latest: { key: string; plan: Promise<OnboardingPlan> } | undefined

/**
 * Generates a new learner's first plan. Calls with the same answers share one request, so it can be sent before the
 * account exists. After a failure, the next call sends a new one. `source` is for analytics.
 */
export function getFirstPlan(answers: LanguageAnswers, source: string | null = null): Promise<OnboardingPlan> {
  const key = JSON.stringify([answers.language, answers.goal, answers.level])
  if (latest?.key === key) return latest.plan
  const plan = generatePlan(answers, source)
  latest = { key, plan }
  plan.catch(() => {
    if (latest?.plan === plan) latest = undefined
  })
  return plan
}

async function generatePlan(answers: LanguageAnswers, source: string | null) {
  const event = { ...answersForAnalytics(answers), source }
  analytics.capture('user_onboarding_generate_plan_started', event)
  const { language, goal, level } = answers
  const plan = await generatePlanOnboarding({ language, goal, level, nativeLanguage: await loadDeviceLanguage() })
  analytics.capture('user_onboarding_generate_plan_completed', event)
  return plan
}

/** Generates the first plan while the learner creates an account. `createAccount` then gets the same plan. */
export function prewarmFirstPlan() {
  getFirstPlan(readAnswers(), 'plan_preview_prewarm').catch((error) =>
    captureError('[onboardingPlanPrewarm] Pre-warm generation failed', error),
  )
}
