/*
 * Animates the width of a fill inside a track that clips it. A new `progress` starts a timing from
 * the current width, so the bar moves on from where it is and does not restart at zero.
 */
import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated'
import { classicColors } from './colors'

type ProgressBarProps = {
  /** From 0 to 1. */
  progress: number
  color?: string
  height?: number
  rounded?: boolean
}

/** A bar that starts empty and fills up to `progress`. */
export function ProgressBar({ progress, color = classicColors.black, height = 20, rounded = true }: ProgressBarProps) {
  const fillProgress = useSharedValue(0)
  useEffect(() => {
    // Limits the fill to the full track: 1.2 is treated as 1.
    fillProgress.set(withTiming(Math.min(progress, 1), { duration: 300 }))
  }, [progress, fillProgress])
  // A value of 0.4 becomes a width of `40%`, so the bar needs no measuring.
  const fillStyle = useAnimatedStyle(() => ({ width: `${fillProgress.get() * 100}%` }))
  const cornerStyle = rounded && styles.rounded
  return (
    <View style={[styles.track, cornerStyle, { height }]}>
      <Animated.View style={[styles.fill, cornerStyle, { backgroundColor: color }, fillStyle]} />
    </View>
  )
}

const styles = StyleSheet.create({
  track: { width: '100%', overflow: 'hidden', backgroundColor: classicColors['light-grey-2'] },
  fill: { height: '100%' },
  rounded: { borderRadius: 9999 },
})
