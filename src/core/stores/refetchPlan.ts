import type { Objective } from '../records/plan'
import { wait } from '../waiting'
import { usePlanStore } from './usePlanStore'
import { getUserActiveLanguage } from './useUserLanguagesStore'

/** Pause before each request for the plan. The server needs some time to update it. */
const WAITS_MS = [0, 800, 1800, 3500, 6000]

/**
 * Reloads the plan of the active language until `until` returns true for its active objective. Returns false if it
 * never does.
 */
export async function refetchPlan({ until }: { until: (active: Objective | undefined) => boolean }) {
  const language = getUserActiveLanguage()?.language
  if (!language) return false
  const { fetchPlan, getActiveObjective } = usePlanStore.getState()
  for (const ms of WAITS_MS) {
    if (ms > 0) await wait(ms)
    await fetchPlan(language)
    if (until(getActiveObjective())) return true
  }
  return false
}
