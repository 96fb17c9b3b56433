import type { Practice } from '../records/user'
import { getTimeZone } from '../time'
import { withTimeout } from '../waiting'
import { getUserActiveLanguage } from './useUserLanguagesStore'
import { useUserStreakStore } from './useUserStreakStore'

export type PracticeToCount = Omit<Practice, 'language' | 'timezone'> & Partial<Pick<Practice, 'language'>>

/** A practice may have to wait for one that hangs. The device keeps both: the results don't wait longer. */
const LONGEST_WAIT_MS = 20_000

/** Counts a practice, as a rule for the language that is being learnt. Gives the new streak if this has raised it. */
export async function countPractice(practice: PracticeToCount) {
  const completed = withLanguage(practice)
  if (!completed) return undefined
  const counted = useUserStreakStore.getState().completePractice(completed)
  const outcome = await withTimeout(counted, LONGEST_WAIT_MS, 'Not yet counted').catch(() => undefined)
  return outcome?.streakIncreased ? outcome.newStreak : undefined
}

/** Returns nothing while no language is known. */
export function withLanguage({ language = getUserActiveLanguage()?.language, ...practice }: PracticeToCount) {
  return language ? { ...practice, language, timezone: getTimeZone() } : undefined
}
