import { getPluralUnit, useLocalization } from '@/core/texts/useLocalization'

/** "1 day", "3 days": by the plural rules of the learner's language. */
export function useDays() {
  const { nativeLanguage } = useLocalization()
  return (count: number) => `${count} ${getPluralUnit(count, 'day', nativeLanguage)}`
}
