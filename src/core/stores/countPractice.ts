import type { Practice } from '../records/user'
import { getTimeZone } from '../time'
import { getUserActiveLanguage } from './useUserLanguagesStore'
import { useUserStreakStore } from './useUserStreakStore'

type Counted = Omit<Practice, 'language' | 'timezone'> & Partial<Pick<Practice, 'language'>>

/** Counts a practice, as a rule for the language that is being learnt. Gives the new streak if this has raised it. */
export async function countPractice({ language = getUserActiveLanguage()?.language, ...practice }: Counted) {
  if (!language) return undefined
  const { completePractice } = useUserStreakStore.getState()
  const { newStreak, streakIncreased } = await completePractice({ ...practice, language, timezone: getTimeZone() })
  return streakIncreased ? newStreak : undefined
}
