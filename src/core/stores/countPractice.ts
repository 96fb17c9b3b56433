import type { Practice } from '../records/user'
import { getTimeZone } from '../time'
import { getUserActiveLanguage } from './useUserLanguagesStore'
import { useUserStreakStore } from './useUserStreakStore'

/** Counts a practice for the language that is being learnt. Gives the new streak if this has raised it. */
export async function countPractice(practice: Omit<Practice, 'language' | 'timezone'>) {
  const language = getUserActiveLanguage()?.language
  if (!language) return undefined
  const { completePractice } = useUserStreakStore.getState()
  const { newStreak, streakIncreased } = await completePractice({ ...practice, language, timezone: getTimeZone() })
  return streakIncreased ? newStreak : undefined
}
