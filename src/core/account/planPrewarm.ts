import { generatePlanOnboarding, type OnboardingPlanRequest } from '../api/plan'
import type { OnboardingPlan } from '../records/plan'
import { captureError } from '../report'
import { startForegroundTimer } from '../waiting'

// The first plan is generated before the account exists, and finishing the account requires it. `awaitOnboardingPlan`
// lets the creation of the account wait for a plan that is still being generated.

/** How long to wait for a plan, in ms. Generating one takes long, especially on a slow server. */
export const PLAN_TIMEOUT_MS = 60_000

/** `undefined` while a plan may still come, null if there will be none. */
let readyPlan: OnboardingPlan | null | undefined
let waiters: ((plan: OnboardingPlan | null) => void)[] = []

export const setOnboardingPlanReady = (plan: OnboardingPlan) => settleLatch(plan)

export const resetOnboardingPlanReady = () => settleLatch(undefined)

/** There will be no plan: all calls of `awaitOnboardingPlan` return null, including later ones. */
export const giveUpOnboardingPlan = () => settleLatch(null)

function settleLatch(plan: OnboardingPlan | null | undefined) {
  readyPlan = plan
  const woken = waiters
  waiters = []
  for (const wake of woken) wake(plan ?? null)
}

/** Returns the plan, or null after `milliseconds`, `giveUpOnboardingPlan` or `resetOnboardingPlanReady`. */
export async function awaitOnboardingPlan(milliseconds: number): Promise<OnboardingPlan | null> {
  if (readyPlan !== undefined) return readyPlan
  return new Promise((resolve) => {
    const wake = (plan: OnboardingPlan | null) => {
      stopTimer()
      resolve(plan)
    }
    const stopTimer = startForegroundTimer(() => {
      waiters = waiters.filter((waiter) => waiter !== wake)
      resolve(null)
    }, milliseconds)
    waiters.push(wake)
  })
}

let prewarm: Promise<OnboardingPlan | null> | null = null

/** Starts to generate the first plan, unless that has already been started. Returns whether it did. */
export function startOnboardingPlanPrewarm(
  request: OnboardingPlanRequest,
  onReady?: (plan: OnboardingPlan) => void,
): boolean {
  if (prewarm) return false
  const generation = generatePlanOnboarding(request).then(
    (plan) => {
      if (prewarm === generation) onReady?.(plan)
      return plan
    },
    (error) => {
      captureError('[onboardingPlanPrewarm] Pre-warm generation failed', error)
      if (prewarm === generation) prewarm = null
      return null
    },
  )
  prewarm = generation
  return true
}

export const getOnboardingPlanPrewarmPromise = () => prewarm

/** Forgets the plan that is being generated. Callers that already have its promise still get the plan. */
export function resetOnboardingPlanPrewarm() {
  prewarm = null
}
