import { queryOptions } from '@tanstack/react-query'
import type { ApiError } from '@/core/api/client'
import { getObjectiveResults } from '@/core/api/plan'
import { FRESH_MS, getRetryInterval, queryClient, queryKeys, shouldRetry, useAnswer } from '@/core/queryCache'

/** The server picks the new words from the conversation after its end: it is asked for them again after these waits. */
const WORD_DELAYS_MS = [800, 1800, 3500, 6000, 9000]

/** Right after a conversation the server is still grading it, and knows of no results. */
export const retryWhileGrading = (failures: number, error: Error) =>
  (error as ApiError).status === 404 ? failures < 4 : shouldRetry(failures, error)

const objectiveResultsQuery = (objectiveId: number) =>
  queryOptions({
    queryKey: queryKeys.objectiveResults(objectiveId),
    queryFn: () => getObjectiveResults(objectiveId),
    meta: { failure: '[getObjectiveResults] Failed to get objective results' },
    retry: retryWhileGrading,
    staleTime: ({ state }) => (state.data?.vocab.length ? FRESH_MS : 0),
    refetchInterval: (query) => {
      const { data, dataUpdateCount } = query.state
      return data?.vocab.length === 0 ? WORD_DELAYS_MS[dataUpdateCount - 1] : getRetryInterval(query)
    },
  })

/** Asks while the tutor still celebrates, so that the summary finds an answer. */
export const preloadObjectiveResults = (objectiveId: number) =>
  queryClient.prefetchQuery(objectiveResultsQuery(objectiveId))

const NO_ID = -1

/** What an objective has brought. One that was only talked about never gets words. */
export function useObjectiveResults(objectiveId = NO_ID) {
  return useAnswer({ ...objectiveResultsQuery(objectiveId), enabled: objectiveId !== NO_ID })
}
