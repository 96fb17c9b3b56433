import { useEffect, useState } from 'react'
import { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'

const FADE = { duration: 220 }

/** Fades the old content out before the new one fades in. What is replaced meanwhile never shows. */
export function useCrossfade<Content>(target: Content, keyOf: (content: Content) => string) {
  const [shown, setShown] = useState(target)
  const opacity = useSharedValue(0)
  const isShown = keyOf(shown) === keyOf(target)
  const key = keyOf(target)
  useEffect(() => {
    if (isShown) {
      opacity.set(withTiming(1, FADE))
      return
    }
    opacity.set(
      withTiming(0, FADE, (finished) => {
        if (finished) scheduleOnRN(setShown, target)
      }),
    )
  }, [opacity, isShown, key])
  return { shown, style: useAnimatedStyle(() => ({ opacity: opacity.get() })) }
}
