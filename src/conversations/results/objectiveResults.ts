import { queryOptions } from '@tanstack/react-query'
import type { ApiError } from '@/core/api/client'
import { getObjectiveResults } from '@/core/api/plan'
import { FRESH_MS, getRetryInterval, queryClient, queryKeys, shouldRetry, useScreenQuery } from '@/core/queryCache'

/** The server adds the words later. While they are missing, ask again after each of these pauses, then stop. */
const WORD_RETRY_DELAYS_MS = [800, 1800, 3500, 6000, 9000]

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
      const isMissingWords = data?.vocab.length === 0
      return isMissingWords ? WORD_RETRY_DELAYS_MS[dataUpdateCount - 1] : getRetryInterval(query)
    },
  })

/** Loads the results during the celebration, so that the summary can show them at once. */
export const preloadObjectiveResults = (objectiveId: number) =>
  queryClient.prefetchQuery(objectiveResultsQuery(objectiveId))

const NO_ID = -1

/** Loads the results of an objective. It never gets words if it was not completed. */
export function useObjectiveResults(objectiveId = NO_ID) {
  return useScreenQuery({ ...objectiveResultsQuery(objectiveId), enabled: objectiveId !== NO_ID })
}
