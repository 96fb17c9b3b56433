import { useEffect } from 'react'
import { create } from 'zustand'
import { storage } from '@/platform/storage'

const LAST_SEEN = '@streak_last_seen'
const BEST = '@streak_best'

type StreakLocalState = {
  /** The streak that a streak screen showed last, so that the next one can count on from there. */
  lastSeenStreak: number | null
  bestStreak: number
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
    await Promise.all([storage.setItem(LAST_SEEN, String(streak)), storage.setItem(BEST, String(bestStreak))])
  },
  reset: () => {
    reading = undefined
    set(getInitialState())
    for (const key of [LAST_SEEN, BEST]) void storage.removeItem(key)
  },
}))

/** Asks for what the device remembers, and says whether it is there. */
export function useStreaksLoaded() {
  const { loaded, load } = useStreakLocalStore()
  useEffect(() => void load(), [load])
  return loaded
}

async function readStreaks() {
  const [lastSeen, best] = await Promise.all([storage.getItem(LAST_SEEN), storage.getItem(BEST)])
  return { lastSeenStreak: wholeNumber(lastSeen), bestStreak: wholeNumber(best) ?? 0 }
}

function wholeNumber(text: string | null) {
  const number = Number.parseInt(text ?? '', 10)
  return Number.isNaN(number) ? null : number
}
