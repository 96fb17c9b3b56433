import { useState } from 'react'
import { type SharedValue, useAnimatedReaction } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'

/**
 * Returns whether a shared value has reached a threshold. The component renders only when that changes, not in every
 * frame.
 */
export function useIsPast(value: SharedValue<number>, threshold: number) {
  const [isPast, setPast] = useState(false)
  useAnimatedReaction(
    () => value.get() >= threshold,
    (now, before) => {
      if (now !== (before ?? false)) scheduleOnRN(setPast, now)
    },
  )
  return isPast
}
