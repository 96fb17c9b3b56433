/*
 * Drives the opacity of a coloured bar from `visible` through a shared value, so the fade runs
 * without rendering the component again.
 */
import { useEffect } from 'react'
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated'
import { classicColors } from './colors'

type DividerProps = { visible?: boolean; small?: boolean; color?: string }

/** A line that fades in and out but always keeps its place. */
export function Divider({ visible = true, small = false, color = classicColors['light-grey-3'] }: DividerProps) {
  // Starts transparent, so a divider that is visible from the beginning also fades in, once it is
  // mounted.
  const opacity = useSharedValue(0)
  const fade = useAnimatedStyle(() => ({ opacity: opacity.get() }))
  useEffect(() => {
    opacity.set(withTiming(visible ? 1 : 0, { duration: 100 }))
  }, [visible, opacity])
  return <Animated.View style={[{ height: small ? 1 : 2, backgroundColor: color }, fade]} />
}
