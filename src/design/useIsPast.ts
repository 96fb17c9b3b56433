import { useState } from 'react'
import { type SharedValue, useAnimatedReaction } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'

/** Whether a moving value has come this far, for what can't follow it frame by frame. Renders only at the crossing. */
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
