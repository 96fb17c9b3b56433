import {
  type Query,
  QueryCache,
  QueryClient,
  type QueryKey,
  type UseQueryOptions,
  useQuery,
} from '@tanstack/react-query'
import { useAuth } from './account/useAuth'
import type { ApiError } from './api/client'
import { captureError } from './report'

export const FRESH_MS = 5 * 60_000
export const REPEAT_MS = 10_000

/** Repeats a failed query while its screen is open, except after status 404. */
const getRetryInterval = ({ state }: Pick<Query, 'state'>) =>
  state.status === 'error' && (state.error as ApiError).status !== 404 && REPEAT_MS

/** How often a failed request is repeated before the screen shows an error. */
export const MAX_RETRIES = 2

/**
 * Pass it to each query: `useQuery({ … }, queryClient)`. A provider around the app would load React Query with the
 * first screen.
 */
export const queryClient = new QueryClient({
  queryCache: new QueryCache({
    /** Reports the first failure of a query that sets `meta: { failure: '[…] …' }`. */
    onError(error, { meta, state }) {
      if (meta?.failure && state.errorUpdateCount === 1) captureError(String(meta.failure), error)
    },
  }),
  defaultOptions: { queries: { staleTime: FRESH_MS, retry: MAX_RETRIES, refetchInterval: getRetryInterval } },
})

/**
 * Like `useQuery`, for the main content of a screen. `isError` stays true during automatic retries, until there is
 * data or the learner calls `tryAgain`.
 */
export function useScreenQuery<Data, Key extends QueryKey>(options: UseQueryOptions<Data, Error, Data, Key>) {
  const { data, error, isPending, isEnabled, isFetching, isFetchedAfterMount, errorUpdateCount, refetch } = useQuery(
    options,
    queryClient,
  )
  // If an earlier visit to the screen ended with an error, show the loading state while the query runs again.
  const isFirstFetch = isFetching && !isFetchedAfterMount
  const isError = data === undefined && errorUpdateCount > 0 && !isFirstFetch
  const tryAgain = () => void queryClient.resetQueries({ queryKey: options.queryKey, exact: true })
  return { data, error, isError, isPending: isPending && isEnabled && !isError, refetch, tryAgain }
}

// The next learner must not see cached data of the previous one.
useAuth.subscribe(({ session }) => {
  if (!session) queryClient.clear()
})

/** The keys of what each talk changes. They are loaded again after a talk. */
export const keysChangedByTalks = {
  userStats: ['user-stats'],
  weeklyVocabUsageAll: ['weekly-vocab-usage'],
} as const

/** Invalidating a key also invalidates those that begin with it. */
export const queryKeys = {
  ...keysChangedByTalks,
  conversationHistory: (language: string) => ['conversation-history', language] as const,
  objectiveResults: (objectiveId: number) => ['objective-results', objectiveId] as const,
  objectiveResultsAll: ['objective-results'] as const,
  transcriptByObjective: (objectiveId: number) => ['transcript', 'objective', objectiveId] as const,
  transcriptByConversation: (conversationId: number) => ['transcript', 'user_conversation', conversationId] as const,
  weeklyVocabUsage: (userId: string, language: string) => ['weekly-vocab-usage', userId, language] as const,
  classicProgress: (userId: string, language: string) => ['classic-progress', userId, language] as const,
  practicedDays: (userId: string) => ['practiced-days', userId] as const,
  recentChats: (kind: string, language: string) => ['recent-chats', kind, language] as const,
  chatLibrary: (nativeLanguage: string, mode: string) => ['chat-library', nativeLanguage, mode] as const,
  conversationResults: (kind: string, id: number | undefined) => ['conversation-results', kind, id] as const,
  topicLibrary: (nativeLanguage: string) => ['topic-library', nativeLanguage] as const,
  userTopics: (language: string) => ['user-topics', language] as const,
  vocabMetadataAll: ['vocab-metadata'] as const,
  vocabMetadata: (language: string, text: string, contextSentence: string) =>
    ['vocab-metadata', language, text, contextSentence] as const,
  segments: (language: string, textKey: string) => ['segments', language, textKey] as const,
  segmentsBatch: (language: string, textKeys: string[]) => ['segments-batch', language, textKeys] as const,
}
