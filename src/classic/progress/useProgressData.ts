/*
 * Combines three requests into one cached query for the progress screen, so that the screen deals
 * with a single result and a single error state. The user and the language decide which cache
 * entry is used and whether loading may start.
 */
import { skipToken } from '@tanstack/react-query'
import { useAuth } from '@/core/account/useAuth'
import { getConversationHistory } from '@/core/api/conversations'
import { getStats } from '@/core/api/user'
import { getCumulativeWeeklyVocabUsage } from '@/core/api/vocabulary'
import { queryKeys, useScreenQuery } from '@/core/queryCache'
import { useUserActiveLanguage } from '@/core/stores/useUserLanguagesStore'
import { useOnFocus } from '../controls/useOnFocus'

/**
 * Loads the history, the vocabulary and the statistics for the active language. Loads them again each time the screen
 * gets the focus.
 */
export function useProgressData() {
  const userId = useAuth(({ user }) => user?.id)
  const language = useUserActiveLanguage()?.language
  // `skipToken` keeps the query from running until both the user and the language are known. Both
  // are also part of the key, so switching the language doesn't show the numbers of the previous
  // one.
  const { data, isError, refetch, tryAgain } = useScreenQuery({
    queryKey: queryKeys.classicProgress(userId ?? '', language ?? ''),
    queryFn: userId && language ? () => loadData(userId, language) : skipToken,
    meta: { failure: '[loadData] Failed to fetch progress data' },
  })
  // With `cancelRefetch: false`, a request that is already running is kept, where the default
  // would cancel it and start again.
  useOnFocus(() => void refetch({ cancelRefetch: false }))
  return { data, isError, tryAgain }
}

/**
 * The requests run in parallel, and one failure rejects the whole load, so `data` has all three
 * parts or none from a load. `getStats` takes no language, unlike the other two.
 */
async function loadData(userId: string, language: string) {
  const [history, weeklyUsage, stats] = await Promise.all([
    getConversationHistory(language),
    getCumulativeWeeklyVocabUsage(userId, language),
    getStats(),
  ])
  return { history, weeklyUsage, stats }
}
