/*
 * Draws a colored arc over a grey ring and centers its children on top. `progress` is a shared
 * value read in animated props, so the arc follows it without rendering the component again.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, { type SharedValue, useAnimatedProps } from 'react-native-reanimated'
import Svg, { Circle } from 'react-native-svg'
import { classicColors } from './colors'

/**
 * A plain `Circle` does not take `animatedProps`.
 */
const AnimatedCircle = Animated.createAnimatedComponent(Circle)

type ProgressRingProps = {
  /** From 0 to 100. */
  progress: SharedValue<number>
  size: number
  strokeWidth: number
  color: string
  /** Shown in the middle of the ring. */
  children: ReactNode
}

/** A ring that fills clockwise from the top. */
export function ProgressRing({ progress, size, strokeWidth, color, children }: ProgressRingProps) {
  // Half of the stroke lies outside the path, so the radius is reduced to keep it within `size`.
  const radius = (size - strokeWidth) / 2
  const circumference = 2 * Math.PI * radius
  // The dash is as long as the ring, and the offset hides the rest of it. With size 100 and stroke
  // 10 the circumference is about 283. A progress of 25 gives an offset of about 212 and leaves 71
  // visible, a quarter.
  const arcProps = useAnimatedProps(() => ({
    strokeDashoffset: circumference * (1 - progress.get() / 100),
    strokeOpacity: progress.get() === 0 ? 0 : 1, // the round ends of an empty arc would be visible as a dot
  }))
  const ringProps = { cx: size / 2, cy: size / 2, r: radius, strokeWidth, fill: 'none' }
  return (
    <View style={{ width: size, height: size }}>
      <Svg width={size} height={size} style={styles.fromTheTop}>
        <Circle {...ringProps} stroke={classicColors['light-grey']} />
        <AnimatedCircle
          {...ringProps}
          animatedProps={arcProps}
          stroke={color}
          strokeLinecap="round"
          strokeDasharray={circumference}
        />
      </Svg>
      <View style={styles.center}>{children}</View>
    </View>
  )
}

/**
 * An SVG circle starts at three o'clock, so the drawing is turned back by a quarter. The children
 * are outside the `Svg` and stay upright.
 */
const styles = StyleSheet.create({
  fromTheTop: { transform: [{ rotate: '-90deg' }] },
  center: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
})
