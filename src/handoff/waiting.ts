import { PlanStatus } from '@/core/records/plan'
import { usePlanStore } from '@/core/stores/usePlanStore'

export const frame = () => new Promise<void>((resolve) => requestAnimationFrame(() => resolve()))

type Subscribe = (listener: () => void) => () => void

/** The first thing that `find` comes up with, now or at a later change; nothing if the time is up before. */
export function firstFound<Found>(find: () => Found | undefined, subscribe: Subscribe, milliseconds?: number) {
  return new Promise<Found | undefined>((resolve) => {
    const held = find()
    if (held !== undefined) return resolve(held)
    const settle = (found?: Found) => {
      clearTimeout(timer)
      stop()
      resolve(found)
    }
    const timer = milliseconds === undefined ? undefined : setTimeout(settle, milliseconds)
    const stop = subscribe(() => {
      const found = find()
      if (found !== undefined) settle(found)
    })
  })
}

const HOME_PLAN_WAIT_MS = 45_000

/** Until the home has a plan to show, or there will be none. Never fails. */
export function homePlanSettled() {
  const isSettled = () => {
    const { plan, status, loading } = usePlanStore.getState()
    return status === PlanStatus.FAILED || (status === PlanStatus.READY && plan !== null && !loading)
  }
  return firstFound(() => isSettled() || undefined, usePlanStore.subscribe, HOME_PLAN_WAIT_MS)
}
