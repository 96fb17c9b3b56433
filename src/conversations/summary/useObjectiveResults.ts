import { useEffect, useState } from 'react'
import type { ObjectiveResults } from '@/core/records/plan'
import { captureError } from '@/core/report'
import { getPreloadedObjectiveResults, preloadObjectiveResults } from '../results/objectiveResults'

/** The results, which the home has asked for already. Nothing before they come, or if they never do. */
export function useObjectiveResults(objectiveId: number | undefined) {
  const [results, setResults] = useState<ObjectiveResults>()
  useEffect(() => {
    if (objectiveId === undefined) return
    let left = false
    const loading = getPreloadedObjectiveResults(objectiveId) ?? preloadObjectiveResults(objectiveId)
    loading.then(
      (loaded) => {
        if (!left) setResults(loaded)
      },
      (error) => captureError('[ObjectiveSummary] Failed to load results', error),
    )
    return () => {
      left = true
    }
  }, [objectiveId])
  return results
}
