import { PlanStatus } from '@/core/records/plan'
import { usePlanStore } from '@/core/stores/usePlanStore'
import { waitUntilFound } from '@/core/waiting'

const HOME_PLAN_WAIT_MS = 45_000

/** Waits until the home has a plan, or until there is none to expect. Never rejects. */
export function waitForHomePlan() {
  const isSettled = () => {
    const { plan, status, loading } = usePlanStore.getState()
    const isReady = status === PlanStatus.READY && plan !== null && !loading
    return isReady || status === PlanStatus.FAILED
  }
  return waitUntilFound(isSettled, usePlanStore.subscribe, HOME_PLAN_WAIT_MS)
}
