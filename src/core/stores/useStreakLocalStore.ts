import { useEffect } from 'react'
import { create } from 'zustand'
import { storage } from '@/platform/storage'
import { captureWarning } from '../report'

const LAST_SEEN = '@streak_last_seen'
const BEST = '@streak_best'

type StreakLocalState = {
  /** The streak that a streak screen showed last, so that the next one can count on from there. */
  lastSeenStreak: number | null
  bestStreak: number
  /** Also true when the device's storage could not be read. */
  loaded: boolean
  load: () => Promise<void>
  updateLastSeen: (streak: number) => Promise<void>
  reset: () => void
}

let reading: Promise<void> | undefined

/** What this device remembers of the learner's streaks. */
export const useStreakLocalStore = create<StreakLocalState>()((set, get, { getInitialState }) => ({
  lastSeenStreak: null,
  bestStreak: 0,
  loaded: false,
  load: async () => {
    if (get().loaded) return
    reading ??= readStreaks().then((streaks) => set({ ...streaks, loaded: true }))
    await reading
  },
  updateLastSeen: async (streak) => {
    const bestStreak = Math.max(get().bestStreak, streak)
    set({ lastSeenStreak: streak, bestStreak })
    await storage
      .multiSet([
        [LAST_SEEN, String(streak)],
        [BEST, String(bestStreak)],
      ])
      .catch(() => {}) // only the next start of the app will count from an older streak
  },
  reset: () => {
    reading = undefined
    set(getInitialState())
    storage.multiRemove([LAST_SEEN, BEST]).catch((error) => captureWarning('[streak] Failed to forget', error))
  },
}))

/** Asks for what the device remembers, and says whether it is there. */
export function useStreaksLoaded() {
  const { loaded, load } = useStreakLocalStore()
  useEffect(() => void load(), [load])
  return loaded
}

async function readStreaks() {
  try {
    const [lastSeen, best] = await Promise.all([storage.getItem(LAST_SEEN), storage.getItem(BEST)])
    return { lastSeenStreak: wholeNumber(lastSeen), bestStreak: wholeNumber(best) ?? 0 }
  } catch {
    return {}
  }
}

function wholeNumber(text: string | null) {
  const number = Number.parseInt(text ?? '', 10)
  return Number.isNaN(number) ? null : number
}
