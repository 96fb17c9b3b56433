import { type Query, queryOptions } from '@tanstack/react-query'
import type { ApiError } from '@/core/api/client'
import { getObjectiveResults } from '@/core/api/plan'
import { FRESH_MS, MAX_RETRIES, queryClient, queryKeys, REPEAT_MS, useScreenQuery } from '@/core/queryCache'

/** The server adds the words later. While they are missing, ask again after each of these pauses, then stop. */
const WORD_RETRY_DELAYS_MS = [800, 1800, 3500, 6000, 9000]
const MAX_RETRIES_WHILE_GRADING = 4

/** Decides about a retry. While the server evaluates the conversation, it responds with status 404. */
export function retryWhileGrading(failureCount: number, error: Error) {
  const isGrading = (error as ApiError).status === 404
  return failureCount < (isGrading ? MAX_RETRIES_WHILE_GRADING : MAX_RETRIES)
}

/** Repeats a failed query while its screen is open, also after status 404: some evaluations take minutes. */
export const repeatUntilGraded = ({ state }: Pick<Query, 'state'>) => state.status === 'error' && REPEAT_MS

const objectiveResultsQuery = (objectiveId: number) =>
  queryOptions({
    queryKey: queryKeys.objectiveResults(objectiveId),
    queryFn: () => getObjectiveResults(objectiveId),
    meta: { failure: '[getObjectiveResults] Failed to get objective results' },
    retry: retryWhileGrading,
    staleTime({ state }) {
      const hasWords = Boolean(state.data?.vocab.length)
      return hasWords ? FRESH_MS : 0
    },
    refetchInterval(query) {
      const { data, dataUpdateCount: responseCount } = query.state
      const isMissingWords = data?.vocab.length === 0
      if (!isMissingWords) return repeatUntilGraded(query)
      return WORD_RETRY_DELAYS_MS[responseCount - 1] // undefined after the last pause: no further request
    },
  })

/** Loads the results during the celebration, so that the summary can show them at once. */
export const preloadObjectiveResults = (objectiveId: number) =>
  queryClient.prefetchQuery(objectiveResultsQuery(objectiveId))

/** The query needs an id even if it is disabled. */
const UNUSED_ID = -1

/**
 * Loads the results of an objective, or nothing without an id. The results of an objective that was not completed never
 * contain words.
 */
export function useObjectiveResults(objectiveId: number | undefined) {
  return useScreenQuery({
    ...objectiveResultsQuery(objectiveId ?? UNUSED_ID),
    enabled: objectiveId !== undefined,
  })
}
