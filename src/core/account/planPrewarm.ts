import { generatePlanOnboarding, type OnboardingPlanRequest } from '../api/plan'
import type { OnboardingPlan } from '../records/plan'
import { captureError } from '../report'
import { startForegroundTimer } from '../waiting'

// The first plan is generated before the account exists, and the account must not be written without it.
// The latch below lets the creation of the account wait for a plan that is still on its way.

/** A plan takes its time, on a slow server more of it. */
export const PLAN_WAIT = 60_000

/** `undefined` while it may still come, null when there will be none. */
let readyPlan: OnboardingPlan | null | undefined
let waiters: ((plan: OnboardingPlan | null) => void)[] = []

export const setOnboardingPlanReady = (plan: OnboardingPlan) => settleLatch(plan)

export const resetOnboardingPlanReady = () => settleLatch(undefined)

/** Nobody makes it any more. Whoever comes to wait for it later is told, too. */
export const giveUpOnboardingPlan = () => settleLatch(null)

function settleLatch(plan: OnboardingPlan | null | undefined) {
  readyPlan = plan
  const woken = waiters
  waiters = []
  for (const wake of woken) wake(plan ?? null)
}

/** The plan, or null when it is given up or does not come in time, and after a reset. */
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

/** Starts generating the first plan, unless that has been done already; says whether it did. */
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

/** Forgets the plan under way. Whoever waits for it still gets it. */
export function resetOnboardingPlanPrewarm() {
  prewarm = null
}
