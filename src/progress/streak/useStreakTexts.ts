import { getPluralUnit, useLocalization } from '@/core/texts/useLocalization'

/** Returns the label below the number of days. */
export function useStreakLabel() {
  const { t } = useLocalization()
  return (count: number) => t(count === 1 ? 'new.streak.dayStreak' : 'new.streak.daysStreak')
}

/** Returns texts such as "1 day" and "3 days", by the plural rules of the learner's language. */
export function useFormatDays() {
  const { nativeLanguage } = useLocalization()
  return (count: number) => `${count} ${getPluralUnit(count, 'day', nativeLanguage)}`
}
