import { PlanStatus } from '@/core/records/plan'
import { usePlanStore } from '@/core/stores/usePlanStore'

export const frame = () => new Promise<void>((resolve) => requestAnimationFrame(() => resolve()))

const HOME_PLAN_WAIT_MS = 45_000

/** Until the home has a plan to show, or there will be none. Never fails. */
export function homePlanSettled(): Promise<void> {
  const { plan, status, loading, subscribe } = usePlanStore.getState()
  if ((!loading && plan && status === PlanStatus.READY) || status === PlanStatus.FAILED) return Promise.resolve()
  return new Promise((resolve) => {
    const settle = () => {
      clearTimeout(timer)
      stop()
      resolve()
    }
    const timer = setTimeout(settle, HOME_PLAN_WAIT_MS)
    const stop = subscribe(settle)
  })
}
