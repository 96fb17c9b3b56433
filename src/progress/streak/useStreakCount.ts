import { useEffect, useRef, useState } from 'react'
import { useStreakLocalStore } from '@/core/stores/useStreakLocalStore'
import { useUserStreakStore } from '@/core/stores/useUserStreakStore'
import type { StreakFireHandle } from './StreakFire'

/**
 * The learner's streak. A burning flame counts to it once, from the streak that this device showed last:
 * use it only when that one is loaded.
 */
export function useStreakCount({ burning = true } = {}) {
  const flame = useRef<StreakFireHandle>(null)
  const streak = useUserStreakStore((store) => store.streak)
  const { lastSeenStreak, updateLastSeen } = useStreakLocalStore()
  const [countFrom] = useState(streak === null || streak === lastSeenStreak ? null : lastSeenStreak)
  const counts = countFrom !== null
  const starts = counts && burning
  useEffect(() => {
    if (starts) flame.current?.start()
  }, [starts])
  useEffect(() => {
    // Nobody has seen a streak that could not be fetched: the next visit would count up from 0.
    if (streak !== null) void updateLastSeen(streak)
  }, [streak, updateLastSeen])

  return { flame, streak: streak ?? 0, from: countFrom ?? streak ?? 0, counts }
}
