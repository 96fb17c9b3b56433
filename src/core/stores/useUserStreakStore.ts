import { create } from 'zustand'
import { inOneTab } from '@/platform/oneTab'
import { isPageClosing } from '@/platform/pageClosing'
import { getLearnerId, isSignedIn, useAuth } from '../account/useAuth'
import type { ApiError } from '../api/client'
import { checkStreak, completePractice, getPracticedDays } from '../api/user'
import { createReader, type Held } from '../createReader'
import { NO_ANSWER } from '../fetchInTime'
import type { Practice } from '../records/user'
import { captureError, captureWarning } from '../report'
import { dayId } from '../time'
import { createQueue, tryAgainLater } from '../waiting'
import {
  forgetUnsentPractice,
  getUnsentPractice,
  getUnsentPractices,
  keepUnsentPractice,
  updateUnsentPractice,
} from './unsentPractices'

type UserStreakState = Held & {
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
      else if (!get().hasPracticedToday) void read() // an earlier attempt has counted, but its response was lost
    }
    return { newStreak, streakIncreased }
  }

  const sendInTurn = createQueue()

  /** Sends a stored practice. If several tabs try, only one sends it; in the others, this returns undefined. */
  const send = (key: string) =>
    sendInTurn(() =>
      inOneTab(async () => {
        const unsent = await getUnsentPractice(key)
        if (!unsent) return undefined
        const { learner, practice, sentOn } = unsent
        if (sentOn && (await getPracticedDays(learner)).some(({ practiced_day }) => practiced_day === sentOn)) {
          void read() // the server has counted it, and only the response was lost
          return forgetUnsentPractice(key)
        }
        if (!isSignedIn(learner)) return undefined // keep it until its learner signs in again
        // Remember the day first, because the app may be closed before the response arrives.
        await updateUnsentPractice(key, { learner, practice, sentOn: dayId(new Date()) })
        try {
          const outcome = await report(practice)
          await forgetUnsentPractice(key)
          return outcome
        } catch (error) {
          if (isAnswered(error)) await forgetUnsentPractice(key)
          // After a timeout or on a closing page, the server may still have counted it. After any other network
          // error, forget `sentOn`.
          else if ((error as Error).message !== NO_ANSWER && !isPageClosing())
            await updateUnsentPractice(key, { learner, practice })
          throw error
        }
      }),
    )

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
      // After a sign-out there is no session, but `user` still has the learner's id.
      const learner = getLearnerId() ?? useAuth.getState().user?.id
      try {
        const key = learner && (await keepUnsentPractice(learner, practice))
        const outcome = key && !isPageClosing() && (await send(key))
        if (outcome) return outcome
      } catch (error) {
        captureError('[completePractice] Failed to complete practice', error)
        if (!isAnswered(error)) sendAgainLater()
      }
      return { newStreak: 0, streakIncreased: false }
    },
    sendUnsentPractices: async () => {
      stopTrying()
      const learner = getLearnerId()
      if (!learner) return
      try {
        for (const { key } of await getUnsentPractices(learner)) {
          await send(key).catch((error) => {
            if (!isAnswered(error)) throw error
          })
        }
        failures = 0
      } catch {
        sendAgainLater()
      }
    },
    reset: () => {
      stopTrying()
      reset()
    },
  }
})

/**
 * Returns whether it is pointless to send the practice again: the server has counted it but sent an invalid response,
 * or has refused it.
 */
function isAnswered(error: unknown) {
  const { status = 0 } = error as ApiError
  return status >= 400 && status < 500 && ![401, 408, 429].includes(status)
}
