import { useEffect, useState } from 'react'
import { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'

const FADE = { duration: 220 }

/** Fades the old content out, then the new content in. Content that is replaced during the fade-out never appears. */
export function useCrossfade<Content>(target: Content, getKey: (content: Content) => string) {
  const [shown, setShown] = useState(target)
  const opacity = useSharedValue(0)
  const isShown = getKey(shown) === getKey(target)
  const key = getKey(target)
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
