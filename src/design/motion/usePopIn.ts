import { useEffect } from 'react'
import { useAnimatedStyle, useSharedValue, withSpring, withTiming } from 'react-native-reanimated'

const HIDDEN_SCALE = 0.85
const SPRING = { mass: 1, damping: 12, stiffness: 220 }
export const POP_FADE_MS = 240

/** Returns an animated style that fades a view in and lets it grow while `shown` is true. */
export function usePopIn(shown: boolean) {
  const opacity = useSharedValue(0)
  const scale = useSharedValue(HIDDEN_SCALE)
  useEffect(() => {
    opacity.set(withTiming(shown ? 1 : 0, { duration: POP_FADE_MS }))
    scale.set(withSpring(shown ? 1 : HIDDEN_SCALE, SPRING))
  }, [shown, opacity, scale])
  return useAnimatedStyle(() => ({ opacity: opacity.get(), transform: [{ scale: scale.get() }] }))
}
