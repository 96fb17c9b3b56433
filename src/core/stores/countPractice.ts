import type { Practice } from '../records/user'
import { getTimeZone } from '../time'
import { getUserActiveLanguage } from './useUserLanguagesStore'
import { useUserStreakStore } from './useUserStreakStore'

export type PracticeToCount = Omit<Practice, 'language' | 'timezone'> & Partial<Pick<Practice, 'language'>>

/**
 * Counts a practice for the streak, by default in the active language. Returns the new streak if the practice has
 * increased it.
 */
export async function countPractice(practice: PracticeToCount) {
  const completed = withLanguage(practice)
  if (!completed) return undefined
  const { streakIncreased, newStreak } = await useUserStreakStore.getState().completePractice(completed)
  return streakIncreased ? newStreak : undefined
}

/** Adds the language and the time zone. Returns undefined if no language is known. */
export function withLanguage({ language = getUserActiveLanguage()?.language, ...practice }: PracticeToCount) {
  return language ? { ...practice, language, timezone: getTimeZone() } : undefined
}
