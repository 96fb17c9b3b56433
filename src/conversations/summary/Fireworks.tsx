/*
 * Plays two fireworks in opposite corners, then removes them. One shared value, `visibleProgress`,
 * takes both through the whole sequence: a spring to 1, a pause, and a fade back to 0 that ends by
 * setting `isOver`. To play them again, the parent has to mount the component again.
 */
import { useEffect, useState } from 'react'
import { StyleSheet } from 'react-native'
import { useAnimatedStyle, useSharedValue, withSpring, withTiming } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { scheduleOnRN } from 'react-native-worklets'
import { useTimers } from '@/design/motion/useTimers'
import { FireworksGroup } from './FireworksGroup'

const SCALE_SPRING = { duration: 600, dampingRatio: 1 }
const FADE_DELAY_MS = 1500
const FADE_MS = 400

/** Fireworks that start when mounted and disappear after about two seconds. */
export function Fireworks() {
  const insets = useSafeAreaInsets()
  const visibleProgress = useSharedValue(0)
  const [isOver, setOver] = useState(false)
  const timers = useTimers()
  useEffect(() => {
    visibleProgress.set(withSpring(1, SCALE_SPRING))
    // The delay counts from the mount, not from the end of the spring, so the fade runs from 1500
    // to 1900 ms. Its callback runs on the UI thread, so `setOver` has to be scheduled on the
    // React Native thread.
    timers.after(FADE_DELAY_MS, () =>
      visibleProgress.set(withTiming(0, { duration: FADE_MS }, () => scheduleOnRN(setOver, true))),
    )
  }, [visibleProgress, timers])
  const style = useAnimatedStyle(() => ({
    opacity: visibleProgress.get(),
    transform: [{ scale: visibleProgress.get() }],
  }))
  if (isOver) return null
  return (
    <FireworksGroup
      topLeftStyle={[styles.topLeft, { top: insets.top + 40 }, style]}
      bottomRightStyle={[styles.bottomRight, { bottom: insets.bottom + 120 }, style]}
    />
  )
}

const styles = StyleSheet.create({
  topLeft: { position: 'absolute', left: -24, width: 105, height: 105 },
  bottomRight: { position: 'absolute', right: -16, width: 70, height: 70 },
})
