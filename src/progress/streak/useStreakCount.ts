import { useEffect, useRef, useState } from 'react'
import { useStreakLocalStore } from '@/core/stores/useStreakLocalStore'
import { useUserStreakStore } from '@/core/stores/useUserStreakStore'
import type { StreakFireHandle } from './StreakFire'

/**
 * Returns the learner's streak. If it has changed, a burning flame counts to it once, from the last streak that this
 * device showed. Use it only after `useStreaksLoaded` has returned true.
 */
export function useStreakCount({ isBurning = true } = {}) {
  const flame = useRef<StreakFireHandle>(null)
  const streak = useUserStreakStore((store) => store.streak)
  const { lastSeenStreak, updateLastSeen } = useStreakLocalStore()
  const [previousStreak] = useState(streak === null || streak === lastSeenStreak ? null : lastSeenStreak)
  const hasChanged = previousStreak !== null
  const shouldStartFlame = hasChanged && isBurning
  useEffect(() => {
    if (shouldStartFlame) flame.current?.start()
  }, [shouldStartFlame])
  useEffect(() => {
    // Don't save a streak that could not be fetched: the next visit would count up from 0.
    if (streak !== null) void updateLastSeen(streak)
  }, [streak, updateLastSeen])

  return { flame, streak: streak ?? 0, from: previousStreak ?? streak ?? 0, hasChanged }
}
