import { useEffect, useRef, useState } from 'react'
import { useUserStreakStore } from '@/core/stores/useUserStreakStore'
import type { StreakFireHandle } from './StreakFire'
import { useStreakLocalStore } from './useStreakLocalStore'

/** The learner's streak, and the one seen last on this device, from which a burning flame counts once. */
export function useStreakCount({ burning = true } = {}) {
  const flame = useRef<StreakFireHandle>(null)
  const streak = useUserStreakStore((store) => store.streak)
  const { lastSeenStreak, loaded, load, updateLastSeen } = useStreakLocalStore()
  /** Decided once, before the streak counts as seen; null when there is nothing to count. */
  const [countFrom, setCountFrom] = useState<number | null>()
  const known = loaded && streak !== null
  if (known && countFrom === undefined) setCountFrom(lastSeenStreak === streak ? null : lastSeenStreak)

  const counts = typeof countFrom === 'number'
  const starts = counts && burning
  useEffect(() => void load(), [load])
  useEffect(() => {
    if (starts) flame.current?.start()
  }, [starts])
  useEffect(() => {
    // Nobody has seen a streak that could not be fetched: the next visit would count up from 0.
    if (known) void updateLastSeen(streak)
  }, [known, streak, updateLastSeen])

  return { flame, streak: streak ?? 0, from: countFrom ?? streak ?? 0, counts, decided: loaded }
}
