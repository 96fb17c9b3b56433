import { useEffect } from 'react'
import { Easing, useAnimatedStyle, useSharedValue, withDelay, withTiming } from 'react-native-reanimated'

export const RISE_MS = 320
const RISE = { duration: RISE_MS, easing: Easing.out(Easing.cubic) }
const FROM = 25

/**
 * Fades a view in while it moves up. An `entering` animation would not do: in browsers it restarts, and hides the
 * view, when the parent fades out.
 */
export function useRise(delay: number) {
  const progress = useSharedValue(0)
  useEffect(() => {
    progress.set(withDelay(delay, withTiming(1, RISE)))
  }, [progress, delay])
  return useAnimatedStyle(() => ({
    opacity: progress.get(),
    transform: [{ translateY: (1 - progress.get()) * FROM }],
  }))
}
