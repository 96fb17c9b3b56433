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

  const sendInTurn = createQueue()

  /** Each practice once, also where another tab finds it. Gives nothing where that one has sent it. */
  const send = (key: string) =>
    sendInTurn(() =>
      inOneTab(async () => {
        const unsent = await getUnsentPractice(key)
        if (!unsent) return undefined
        const { learner, practice, sentOn } = unsent
        if (sentOn && (await getPracticedDays(learner)).some(({ practiced_day }) => practiced_day === sentOn)) {
          void read() // only the answer was lost
          return forgetUnsentPractice(key)
        }
        if (!isSignedIn(learner)) return undefined // it waits for them
        // The app may be closed before the answer comes.
        await updateUnsentPractice(key, { learner, practice, sentOn: dayId(new Date()) })
        try {
          const outcome = await report(practice)
          await forgetUnsentPractice(key)
          return outcome
        } catch (error) {
          if (isAnswered(error)) await forgetUnsentPractice(key)
          // A page that goes fails its requests too, heard or not.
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
      // Whoever has just been signed out is still known by their record.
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

/** The server has counted the practice, though we don't understand its answer, or would refuse it again. */
function isAnswered(error: unknown) {
  const { status = 0 } = error as ApiError
  return status >= 400 && status < 500 && ![401, 408, 429].includes(status)
}
