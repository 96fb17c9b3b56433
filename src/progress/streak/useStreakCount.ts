import { useEffect, useState } from 'react'
import { useStreakLocalStore } from '@/core/stores/useStreakLocalStore'
import { useUserStreakStore } from '@/core/stores/useUserStreakStore'

/**
 * Returns the learner's streak, and in `from` the last streak that this device showed. Use it only after
 * `useStreaksLoaded` has returned true.
 */
export function useStreakCount() {
  const streak = useUserStreakStore((store) => store.streak)
  const { lastSeenStreak, updateLastSeen } = useStreakLocalStore()
  const [previousStreak] = useState(streak === null || streak === lastSeenStreak ? null : lastSeenStreak)
  useEffect(() => {
    // Don't save a streak that could not be fetched: the next visit would count up from 0.
    if (streak !== null) void updateLastSeen(streak)
  }, [streak, updateLastSeen])

  return { streak: streak ?? 0, from: previousStreak ?? streak ?? 0, hasChanged: previousStreak !== null }
}
