import { getPluralUnit, useLocalization } from '@/core/texts/useLocalization'

/** What stands under the days of a streak. */
export function useStreakLabel() {
  const { t } = useLocalization()
  return (count: number) => t(count === 1 ? 'new.streak.dayStreak' : 'new.streak.daysStreak')
}

/** "1 day", "3 days": by the plural rules of the learner's language. */
export function useDays() {
  const { nativeLanguage } = useLocalization()
  return (count: number) => `${count} ${getPluralUnit(count, 'day', nativeLanguage)}`
}
