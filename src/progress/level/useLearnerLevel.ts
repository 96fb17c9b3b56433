/*
 * Combines the level from the store of the active language with statistics from a server query, so
 * the level can be shown while the statistics are still on their way. A missing active language
 * counts as level 1.
 */
import { getStats } from '@/core/api/user'
import { queryKeys, useScreenQuery } from '@/core/queryCache'
import { useUserActiveLanguage } from '@/core/stores/useUserLanguagesStore'
import { secondsToMinutes } from '@/core/time'

export type LearnerLevel = ReturnType<typeof useLearnerLevel>

/** Returns the learner's level and statistics. The statistics are undefined until the server has responded. */
export function useLearnerLevel() {
  const { level = 1 } = useUserActiveLanguage() ?? {}
  const { data: stats, isError, tryAgain } = useStatsQuery()
  // Converting to strings keeps zero distinct from "not loaded". `retry` exists only after a
  // failure, so callers can use its presence as the error flag.
  return {
    level,
    minutesSpeaking: stats && String(secondsToMinutes(stats.total_speaking_time)),
    lifetimeConvos: stats && String(stats.total_convos),
    retry: isError ? tryAgain : undefined,
  }
}

const useStatsQuery = () => useScreenQuery({ queryKey: queryKeys.userStats, queryFn: getStats })
