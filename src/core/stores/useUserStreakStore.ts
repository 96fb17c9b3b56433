import { create } from 'zustand'
import { checkStreak, completePractice, type Practice } from '../api/user'
import { captureError, captureWarning } from '../report'

type Streak = { streak: number | null; hasPracticedToday: boolean; streakExpiresAt: string | null }

type UserStreakState = Streak & {
  /** Says whether the streak was broken. */
  checkUserStreak: () => Promise<boolean>
  /** Reports a practice; the first of a day extends the streak. */
  completePractice: (practice: Practice) => Promise<{ newStreak: number; streakIncreased: boolean }>
  reset: () => void
}

const UNKNOWN: Streak = { streak: null, hasPracticedToday: false, streakExpiresAt: null }

/** Answers for an earlier learner are dropped. */
let learner = 0

export const useUserStreakStore = create<UserStreakState>()((set) => ({
  ...UNKNOWN,
  checkUserStreak: async () => {
    const owner = learner
    try {
      const { streakWasBroken, ...streak } = await checkStreak()
      if (owner === learner) set(streak)
      return streakWasBroken
    } catch (error) {
      captureWarning('[checkUserStreak] Failed to check user streak', error)
      return false
    }
  },
  completePractice: async (practice) => {
    const owner = learner
    try {
      const { newStreak, streakIncreased, streakExpiresAt } = await completePractice(practice)
      if (owner === learner) {
        set({ streak: newStreak, streakExpiresAt })
        if (streakIncreased) set({ hasPracticedToday: true })
      }
      return { newStreak, streakIncreased }
    } catch (error) {
      captureError('[completePractice] Failed to complete practice', error)
      return { newStreak: 0, streakIncreased: false }
    }
  },
  reset: () => {
    learner++
    set(UNKNOWN)
  },
}))
