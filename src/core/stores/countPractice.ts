import type { Practice } from '../records/user'
import { getTimeZone } from '../time'
import { withTimeout } from '../waiting'
import { getUserActiveLanguage } from './useUserLanguagesStore'
import { useUserStreakStore } from './useUserStreakStore'

export type PracticeToCount = Omit<Practice, 'language' | 'timezone'> & Partial<Pick<Practice, 'language'>>

/**
 * How long the results wait for the server, in ms. An earlier practice may still be on its way. The device stores
 * both until the server has them.
 */
const RESPONSE_TIMEOUT_MS = 20_000

/**
 * Counts a practice for the streak, by default in the active language. Returns the new streak if the practice has
 * increased it.
 */
export async function countPractice(practice: PracticeToCount) {
  const completed = withLanguage(practice)
  if (!completed) return undefined
  const counted = useUserStreakStore.getState().completePractice(completed)
  const outcome = await withTimeout(counted, RESPONSE_TIMEOUT_MS, 'Not yet counted').catch(() => undefined)
  return outcome?.streakIncreased ? outcome.newStreak : undefined
}

/** Adds the language and the time zone. Returns undefined if no language is known. */
export function withLanguage({ language = getUserActiveLanguage()?.language, ...practice }: PracticeToCount) {
  return language ? { ...practice, language, timezone: getTimeZone() } : undefined
}
