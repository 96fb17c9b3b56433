import type { Practice } from '../records/user'
import { getTimeZone } from '../time'
import { withTimeout } from '../waiting'
import { getUserActiveLanguage } from './useUserLanguagesStore'
import { useUserStreakStore } from './useUserStreakStore'

type Counted = Omit<Practice, 'language' | 'timezone'> & Partial<Pick<Practice, 'language'>>

/** A practice may have to wait for one that hangs. The device keeps both: the results don't wait longer. */
const LONGEST_WAIT_MS = 20_000

/** Counts a practice, as a rule for the language that is being learnt. Gives the new streak if this has raised it. */
export async function countPractice({ language = getUserActiveLanguage()?.language, ...practice }: Counted) {
  if (!language) return undefined
  const { completePractice } = useUserStreakStore.getState()
  const counted = completePractice({ ...practice, language, timezone: getTimeZone() })
  const outcome = await withTimeout(counted, LONGEST_WAIT_MS, 'Not yet counted').catch(() => undefined)
  return outcome?.streakIncreased ? outcome.newStreak : undefined
}
