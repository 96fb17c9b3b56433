import { create } from 'zustand'
import { inOneTab } from '@/platform/oneTab'
import { isPageClosing } from '@/platform/pageClosing'
import { getLearnerId, isSignedIn, useAuth } from '../account/useAuth'
import type { ApiError } from '../api/client'
import * as api from '../api/user'
import { createReader, type ScreenData } from '../createReader'
import { NO_ANSWER } from '../fetchInTime'
import type { Practice } from '../records/user'
import { captureError, captureWarning } from '../report'
import { dayId } from '../time'
import { createQueue, tryAgainLater } from '../waiting'
import {
  deleteUnsentPractice,
  getUnsentPractice,
  getUnsentPractices,
  storeUnsentPractice,
  updateUnsentPractice,
} from './unsentPractices'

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

export const useUserStreakStore = create<UserStreakState>()((set, get, store) => {
  const { read, tryAgain, trackChange, reset } = createReader(store, {
    load: api.checkStreak,
    toState: ({ streakWasBroken, ...streak }) => streak,
    reportFailure: captureWarning,
    failure: '[checkUserStreak] Failed to check user streak',
  })

  async function sendPractice(practice: Practice) {
    const learner = getLearnerId()
    const { newStreak, streakIncreased, streakExpiresAt } = await trackChange(api.completePractice(practice))
    if (isSignedIn(learner)) {
      set({ streak: newStreak, streakExpiresAt })
      if (streakIncreased) set({ hasPracticedToday: true })
      else if (!get().hasPracticedToday) void read() // an earlier attempt was counted, but its response was lost
    }
    return { newStreak, streakIncreased }
  }

  const sendInTurn = createQueue()

  /** Sends a stored practice. If several tabs try, only one sends it; in the others, this returns undefined. */
  const sendStoredPractice = (key: string) =>
    sendInTurn(() =>
      inOneTab('practices', async () => {
        const unsent = await getUnsentPractice(key)
        if (!unsent) return undefined
        const { learner, practice, sentOn } = unsent
        const practicedDays = sentOn ? await api.getPracticedDays(learner) : []
        const isCounted = practicedDays.some(({ practiced_day }) => practiced_day === sentOn)
        if (isCounted) {
          void read() // only the server's response was lost
          return deleteUnsentPractice(key)
        }
        if (!isSignedIn(learner)) return undefined // keep it until its learner signs in again
        // Remember the day first, because the app may be closed before the response arrives.
        await updateUnsentPractice(key, { learner, practice, sentOn: dayId(new Date()) })
        try {
          const outcome = await sendPractice(practice)
          await deleteUnsentPractice(key)
          return outcome
        } catch (error) {
          const mayBeCounted = (error as Error).message === NO_ANSWER || isPageClosing()
          if (isFinalError(error)) await deleteUnsentPractice(key)
          else if (!mayBeCounted) await updateUnsentPractice(key, { learner, practice }) // removes `sentOn`
          throw error
        }
      }),
    )

  let failures = 0
  let stopRetrying = () => {}

  function sendAgainLater() {
    stopRetrying()
    stopRetrying = tryAgainLater(++failures, () => void get().sendUnsentPractices())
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
      try {
        const key = learner && (await storeUnsentPractice(learner, practice))
        const outcome = key && !isPageClosing() && (await sendStoredPractice(key))
        if (outcome) return outcome
      } catch (error) {
        captureError('[completePractice] Failed to complete practice', error)
        if (!isFinalError(error)) sendAgainLater()
      }
      return { newStreak: 0, streakIncreased: false }
    },
    sendUnsentPractices: async () => {
      stopRetrying()
      const learner = getLearnerId()
      if (!learner) return
      try {
        for (const { key } of await getUnsentPractices(learner)) {
          await sendStoredPractice(key).catch((error) => {
            if (!isFinalError(error)) throw error
          })
        }
        failures = 0
      } catch {
        sendAgainLater()
      }
    },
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
