import { getObjectiveResults } from '@/core/api/plan'
import type { ObjectiveResults } from '@/core/records/plan'
import { wait } from '@/core/waiting'

/** The wait before each try. The words come last, so results without any are taken only at the end. */
export const OBJECTIVE_RESULTS_RETRY_DELAYS_MS = [0, 800, 1800, 3500, 6000, 9000]

const preloaded = new Map<number, Promise<ObjectiveResults>>()

/** Fetches the results while the tutor still celebrates, so that the summary finds them ready. */
export function preloadObjectiveResults(objectiveId: number) {
  const running = preloaded.get(objectiveId)
  if (running) return running
  const results = fetchObjectiveResultsWithRetry(objectiveId).catch((error) => {
    // After a clear the entry may belong to a newer fetch.
    if (preloaded.get(objectiveId) === results) preloaded.delete(objectiveId)
    throw error
  })
  preloaded.set(objectiveId, results)
  return results
}

export function getPreloadedObjectiveResults(objectiveId: number) {
  return preloaded.get(objectiveId)
}

export function clearObjectiveResults(objectiveId: number) {
  preloaded.delete(objectiveId)
}

export async function fetchObjectiveResultsWithRetry(objectiveId: number, delays = OBJECTIVE_RESULTS_RETRY_DELAYS_MS) {
  let latest: ObjectiveResults | undefined
  let failure: unknown
  for (const delay of delays) {
    if (delay) await wait(delay)
    try {
      latest = await getObjectiveResults(objectiveId)
      if (latest.vocab.length > 0) return latest
    } catch (error) {
      failure = error
    }
  }
  if (latest) return latest
  throw failure
}
