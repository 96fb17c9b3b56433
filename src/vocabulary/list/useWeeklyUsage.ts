import { skipToken } from '@tanstack/react-query'
import { useAuth } from '@/core/account/useAuth'
import { getCumulativeWeeklyVocabUsage } from '@/core/api/vocabulary'
import { queryKeys, useScreenQuery } from '@/core/queryCache'
import { useUserActiveLanguage } from '@/core/stores/useUserLanguagesStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { parseDate } from '@/core/time'

const WEEKS = 5

/**
 * Returns the total number of saved words for each of the last `WEEKS` weeks, as points of a chart. The last point is
 * `wordsCount`, because the server's answer does not include words that were added or deleted since.
 */
export function useWeeklyUsage(wordsCount: number) {
  const { t, locale } = useLocalization()
  const { data: weeks = [], isPending } = useWeeklyVocabUsageQuery()
  const formatWeek = (weekStart: string) =>
    parseDate(weekStart).toLocaleDateString(locale, { month: 'short', day: 'numeric' })
  const points = weeks
    .slice(-WEEKS)
    .map((week, index, shown) =>
      index === shown.length - 1
        ? { value: wordsCount, label: t('new.vocab.now') }
        : { value: week.cumulative_vocab_count, label: formatWeek(week.week_start) },
    )
  return { points, isPending }
}

function useWeeklyVocabUsageQuery() {
  const { user } = useAuth()
  const language = useUserActiveLanguage()?.language
  return useScreenQuery({
    queryKey: queryKeys.weeklyVocabUsage(user?.id ?? '', language ?? ''),
    queryFn: user && language ? () => getCumulativeWeeklyVocabUsage(user.id, language) : skipToken,
  })
}
