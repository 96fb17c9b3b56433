import { create } from 'zustand'
import { isPageClosing } from '@/platform/runtime/pageClosing'
import { getLearnerId, isSignedIn, useAuth } from '../account/useAuth'
import type { ApiError } from '../api/client'
import * as api from '../api/user'
import { createReader, type ScreenData } from '../createReader'
import type { Practice } from '../records/user'
import { captureError, captureWarning } from '../report'
import { createQueue, tryAgainLater } from '../waiting'
import { deleteUnsentPractice, getUnsentPractices, storeUnsentPractice } from './unsentPractices'

type UserStreakState = ScreenData & {
  streak: number | null
  hasPracticedToday: boolean
  streakExpiresAt: string | null
  /** Returns whether the streak was broken. */
  checkUserStreak: () => Promise<boolean>
  /**
   * Counts a practice on the server. The first one of a day extends the streak. Without a connection, it is sent
   * later.
   */
  completePractice: (practice: Practice) => Promise<{ newStreak: number; streakIncreased: boolean }>
  /** Sends the practices that could not be sent before. */
  sendUnsentPractices: () => Promise<void>
  reset: () => void
}

const NOT_COUNTED = { newStreak: 0, streakIncreased: false }

export const useUserStreakStore = create<UserStreakState>()((set, get, store) => {
  const { read, tryAgain, trackChange, reset } = createReader(store, {
    load: api.checkStreak,
    toState: ({ streakWasBroken, ...streak }) => streak,
    reportFailure: captureWarning,
    failure: '[checkUserStreak] Failed to check user streak',
  })

  const sendInTurn = createQueue()
  let failures = 0
  let stopRetrying = () => {}

  /** Sends a stored practice. Returns undefined if it has to be sent again later. */
  async function sendPractice(key: string, learner: string, practice: Practice) {
    if (!isSignedIn(learner)) return undefined // keep it until its learner signs in again
    try {
      const { newStreak, streakIncreased, streakExpiresAt } = await trackChange(api.completePractice(practice))
      failures = 0
      await deleteUnsentPractice(key)
      if (isSignedIn(learner)) {
        set({ streak: newStreak, streakExpiresAt })
        if (streakIncreased) set({ hasPracticedToday: true })
        else if (!get().hasPracticedToday) void read() // an earlier attempt was counted, but its response was lost
      }
      return { newStreak, streakIncreased }
    } catch (error) {
      if (failures === 0) captureError('[completePractice] Failed to complete practice', error)
      if (isFinalError(error)) {
        await deleteUnsentPractice(key)
        return NOT_COUNTED
      }
      stopRetrying()
      stopRetrying = tryAgainLater(++failures, () => void get().sendUnsentPractices())
    }
  }

  return {
    isLoaded: false,
    tryAgain,
    streak: null,
    hasPracticedToday: false,
    streakExpiresAt: null,
    checkUserStreak: async () => (await read())?.streakWasBroken ?? false,
    completePractice: async (practice) => {
      // After a sign-out there is no session, but `user` still has the learner's id.
      const learner = getLearnerId() ?? useAuth.getState().user?.id
      if (!learner) return NOT_COUNTED
      const key = await storeUnsentPractice(learner, practice)
      return (!isPageClosing() && (await sendPractice(key, learner, practice))) || NOT_COUNTED
    },
    sendUnsentPractices: () =>
      sendInTurn(async () => {
        const learner = getLearnerId()
        if (!learner) return
        for (const { key, practice } of await getUnsentPractices(learner))
          if (!(await sendPractice(key, learner, practice))) return
      }),
    reset: () => {
      stopRetrying()
      reset()
    },
  }
})

/**
 * Returns whether it is pointless to send the practice again: the server has counted it but sent an invalid response,
 * or has refused it.
 */
function isFinalError(error: unknown) {
  const { status = 0 } = error as ApiError
  return status >= 400 && status < 500 && ![401, 408, 429].includes(status)
}
