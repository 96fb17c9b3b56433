import { create } from 'zustand'
import { getLearnerId, isSignedIn } from '../account/useAuth'
import type { ApiError } from '../api/client'
import { checkStreak, completePractice } from '../api/user'
import type { Practice } from '../records/user'
import { captureError, captureWarning } from '../report'
import { tryAgainLater } from '../waiting'
import { forgetUnsentPractice, getUnsentPractices, keepUnsentPractice } from './unsentPractices'

type Streak = { streak: number | null; hasPracticedToday: boolean; streakExpiresAt: string | null }

type UserStreakState = Streak & {
  /** Says whether the streak was broken. */
  checkUserStreak: () => Promise<boolean>
  /** Reports a practice; the first of a day extends the streak. In an outage it is sent again later. */
  completePractice: (practice: Practice) => Promise<{ newStreak: number; streakIncreased: boolean }>
  /** Reports what an outage has held back. */
  sendUnsentPractices: () => Promise<void>
  reset: () => void
}

const UNKNOWN: Streak = { streak: null, hasPracticedToday: false, streakExpiresAt: null }

export const useUserStreakStore = create<UserStreakState>()((set) => ({
  ...UNKNOWN,
  checkUserStreak: async () => {
    const learner = getLearnerId()
    try {
      const { streakWasBroken, ...streak } = await checkStreak()
      if (isSignedIn(learner)) set(streak)
      return streakWasBroken
    } catch (error) {
      captureWarning('[checkUserStreak] Failed to check user streak', error)
      return false
    }
  },
  completePractice: async (practice) => {
    const learner = getLearnerId()
    try {
      return await report(practice)
    } catch (error) {
      captureError('[completePractice] Failed to complete practice', error)
      if (learner && !isRefused(error)) {
        await keepUnsentPractice(learner, practice)
        sendAgainLater()
      }
      return { newStreak: 0, streakIncreased: false }
    }
  },
  sendUnsentPractices: async () => {
    stopTrying()
    const learner = getLearnerId()
    if (!learner || isSending) return
    isSending = true
    try {
      for (const practice of await getUnsentPractices(learner)) {
        if (!isSignedIn(learner)) return
        await report(practice).catch((error) => {
          if (!isRefused(error)) throw error
        })
        await forgetUnsentPractice(practice)
      }
      failures = 0
    } catch {
      sendAgainLater()
    } finally {
      isSending = false
    }
  },
  reset: () => {
    stopTrying()
    set(UNKNOWN)
  },
}))

async function report(practice: Practice) {
  const learner = getLearnerId()
  const { newStreak, streakIncreased, streakExpiresAt } = await completePractice(practice)
  if (isSignedIn(learner)) {
    useUserStreakStore.setState({ streak: newStreak, streakExpiresAt })
    if (streakIncreased) useUserStreakStore.setState({ hasPracticedToday: true })
  }
  return { newStreak, streakIncreased }
}

/** The server has understood, and would say no again. */
function isRefused(error: unknown) {
  const { status = 0, code } = error as ApiError
  return status >= 400 && status < 500 && ![401, 408, 429].includes(status) && code === undefined
}

let isSending = false
let failures = 0
let stopTrying = () => {}

function sendAgainLater() {
  stopTrying()
  stopTrying = tryAgainLater(++failures, () => void useUserStreakStore.getState().sendUnsentPractices())
}
