import { create } from 'zustand'
import { isPageClosing } from '@/platform/pageClosing'
import { getLearnerId, isSignedIn, useAuth } from '../account/useAuth'
import type { ApiError } from '../api/client'
import { checkStreak, completePractice } from '../api/user'
import { createReader, type Held } from '../createReader'
import type { Practice } from '../records/user'
import { captureError, captureWarning } from '../report'
import { tryAgainLater } from '../waiting'
import { forgetUnsentPractice, getUnsentPractices, keepUnsentPractice } from './unsentPractices'

type UserStreakState = Held & {
  streak: number | null
  hasPracticedToday: boolean
  streakExpiresAt: string | null
  /** Says whether the streak was broken. */
  checkUserStreak: () => Promise<boolean>
  /** Reports a practice; the first of a day extends the streak. In an outage it is sent again later. */
  completePractice: (practice: Practice) => Promise<{ newStreak: number; streakIncreased: boolean }>
  /** Reports what an outage has held back. */
  sendUnsentPractices: () => Promise<void>
  reset: () => void
}

export const useUserStreakStore = create<UserStreakState>()((set, get, store) => {
  const { read, change, reset } = createReader(store, {
    ask: checkStreak,
    hold: ({ streakWasBroken, ...streak }) => streak,
    reportFailure: captureWarning,
    failure: '[checkUserStreak] Failed to check user streak',
  })

  async function report(practice: Practice) {
    const learner = getLearnerId()
    const { newStreak, streakIncreased, streakExpiresAt } = await change(completePractice(practice))
    if (isSignedIn(learner)) {
      set({ streak: newStreak, streakExpiresAt })
      if (streakIncreased) set({ hasPracticedToday: true })
      else if (!get().hasPracticedToday) void read() // it was counted before, and only that answer was lost
    }
    return { newStreak, streakIncreased }
  }

  let isSending = false
  let failures = 0
  let stopTrying = () => {}

  function sendAgainLater() {
    stopTrying()
    stopTrying = tryAgainLater(++failures, () => void get().sendUnsentPractices())
  }

  return {
    isKnown: false,
    streak: null,
    hasPracticedToday: false,
    streakExpiresAt: null,
    checkUserStreak: async () => (await read())?.streakWasBroken ?? false,
    completePractice: async (practice) => {
      // Whoever has just been signed out is still known by their record.
      const learner = getLearnerId() ?? useAuth.getState().user?.id
      if (learner && (isPageClosing() || !isSignedIn(learner))) {
        await keepUnsentPractice(learner, practice) // for their next start
        return { newStreak: 0, streakIncreased: false }
      }
      try {
        return await report(practice)
      } catch (error) {
        captureError('[completePractice] Failed to complete practice', error)
        if (learner && !isAnswered(error)) {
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
            if (!isAnswered(error)) throw error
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
      reset()
    },
  }
})

/** The server has counted the practice, though we don't understand its answer, or would refuse it again. */
function isAnswered(error: unknown) {
  const { status = 0 } = error as ApiError
  return status >= 400 && status < 500 && ![401, 408, 429].includes(status)
}
