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
  const filled = useSharedValue(0)
  useEffect(() => {
    filled.set(withTiming(Math.min(progress, 1), { duration: 300 }))
  }, [progress, filled])
  const fill = useAnimatedStyle(() => ({ width: `${filled.get() * 100}%` }))
  const corners = rounded && styles.rounded
  return (
    <View style={[styles.track, corners, { height }]}>
      <Animated.View style={[styles.fill, corners, { backgroundColor: color }, fill]} />
    </View>
  )
}

const styles = StyleSheet.create({
  track: { width: '100%', overflow: 'hidden', backgroundColor: classicColors['light-grey-2'] },
  fill: { height: '100%' },
  rounded: { borderRadius: 9999 },
})
