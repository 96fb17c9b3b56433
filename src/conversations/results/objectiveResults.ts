import { queryOptions } from '@tanstack/react-query'
import type { ApiError } from '@/core/api/client'
import { getObjectiveResults } from '@/core/api/plan'
import { FRESH_MS, getRetryInterval, queryClient, queryKeys, shouldRetry, useScreenQuery } from '@/core/queryCache'

/** Pauses before the results are requested again while they contain no words. The server adds them later. */
const WORD_DELAYS_MS = [800, 1800, 3500, 6000, 9000]

/** While the server evaluates the conversation, it responds with status 404. */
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

/** Loads the results during the celebration, so that the summary can show them at once. */
export const preloadObjectiveResults = (objectiveId: number) =>
  queryClient.prefetchQuery(objectiveResultsQuery(objectiveId))

const NO_ID = -1

/** Loads the results of an objective. If it was not completed, the list of words stays empty. */
export function useObjectiveResults(objectiveId = NO_ID) {
  return useScreenQuery({ ...objectiveResultsQuery(objectiveId), enabled: objectiveId !== NO_ID })
}
