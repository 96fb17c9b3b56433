import { useEffect } from 'react'
import { create } from 'zustand'
import { storage } from '@/platform/runtime/storage'
import { getLearnerId } from '../account/useAuth'

// The learner's id is appended, because several learners may use this device.
const LAST_SEEN_KEY = '@streak_last_seen/'
const BEST_KEY = '@streak_best/'

type StreakLocalState = {
  /** The streak that was shown last. The next streak screen counts up from it. */
  lastSeenStreak: number | null
  bestStreak: number
  loaded: boolean
  load: () => Promise<void>
  updateLastSeen: (streak: number) => Promise<void>
  reset: () => void
}

/** The learner's streaks, as stored on this device. */
export const useStreakLocalStore = create<StreakLocalState>()((set, get, { getInitialState }) => ({
  lastSeenStreak: null,
  bestStreak: 0,
  loaded: false,
  load: async () => {
    if (!get().loaded) set({ ...(await readStreaks()), loaded: true })
  },
  updateLastSeen: async (streak) => {
    const bestStreak = Math.max(get().bestStreak, streak)
    set({ lastSeenStreak: streak, bestStreak })
    const learner = getLearnerId()
    await Promise.all([
      storage.setItem(LAST_SEEN_KEY + learner, String(streak)),
      storage.setItem(BEST_KEY + learner, String(bestStreak)),
    ])
  },
  reset: () => set(getInitialState()),
}))

/** Loads the stored streaks. Returns whether they have been loaded. */
export function useStreaksLoaded() {
  const { loaded, load } = useStreakLocalStore()
  useEffect(() => void load(), [load])
  return loaded
}

async function readStreaks() {
  const learner = getLearnerId()
  const [lastSeen, best] = await Promise.all([
    storage.getItem(LAST_SEEN_KEY + learner),
    storage.getItem(BEST_KEY + learner),
  ])
  return { lastSeenStreak: wholeNumber(lastSeen), bestStreak: wholeNumber(best) ?? 0 }
}

function wholeNumber(text: string | null) {
  const number = Number.parseInt(text ?? '', 10)
  return Number.isNaN(number) ? null : number
}
