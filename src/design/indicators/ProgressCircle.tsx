/*
 * Draws a ring with a value in its middle and fills part of the ring to show progress.
 * `ProgressCircle` works out the geometry once and gives it to both the background track and
 * `Arc`, so the two circles cover each other exactly. `Arc` draws the filled part as one long dash
 * and shifts it by the missing fraction, which comes from a plain number or a shared value.
 */
import { useId } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, { type SharedValue, useAnimatedProps } from 'react-native-reanimated'
import Svg, { Circle, Defs, LinearGradient, Stop } from 'react-native-svg'
import { clamp01 } from '@/design/motion/progress'
import { AppText } from '../text/AppText'
import { colors, gradients, primitive } from '../tokens'

const SIZES = {
  large: {
    diameter: 260,
    stroke: 24,
    number: 'display3xl',
    numberColor: colors.content.inverse,
    track: primitive.blues[600],
  },
  small: {
    diameter: 160,
    stroke: 16,
    number: 'display2xl',
    numberColor: primitive.brand.blue,
    track: primitive.cream[300],
  },
} as const

type ProgressCircleProps = {
  value: string | number
  /** Filled part of the ring, from 0 to 1. It starts at the top and runs clockwise. */
  progress?: number
  size?: keyof typeof SIZES
  /**
   * Scales the ring and its stroke, but not the number, whose text variant depends on `size`
   * alone.
   */
  diameter?: number
  /** Replaces `progress` with an animated value. */
  animatedProgress?: SharedValue<number>
}

/**
 * `size` must stay before `diameter` in this list, because the default of `diameter` reads it.
 */
export function ProgressCircle({
  value,
  progress = 0,
  size = 'large',
  diameter = SIZES[size].diameter,
  animatedProgress,
}: ProgressCircleProps) {
  const look = SIZES[size]
  // Keeps the proportions of the chosen size: a large circle with a diameter of 130 gets a stroke
  // of 24 * 130 / 260 = 12.
  const strokeWidth = (look.stroke * diameter) / look.diameter
  // Half of the stroke lies outside the radius. With diameter 130 and stroke 12, the radius is 59
  // and the outer edge is at 59 + 6 = 65, exactly the edge of the drawing.
  const ring = { cx: diameter / 2, cy: diameter / 2, r: (diameter - strokeWidth) / 2, strokeWidth, fill: 'none' }
  // In a browser, SVG ids are shared by the whole page, so each ring needs a gradient id of its
  // own.
  const gradient = useId()
  return (
    <View style={{ width: diameter, height: diameter }}>
      <Svg width={diameter} height={diameter} style={styles.fromTheTop}>
        <Defs>
          <LinearGradient id={gradient} gradientUnits="userSpaceOnUse" x1={diameter} y1={0} x2={0} y2={0}>
            <Stop offset="0" stopColor={gradients.blue.start} />
            <Stop offset="1" stopColor={gradients.blue.end} />
          </LinearGradient>
        </Defs>
        <Circle {...ring} stroke={look.track} />
        <Arc ring={ring} stroke={`url(#${gradient})`} progress={progress} animatedProgress={animatedProgress} />
      </Svg>
      <View style={styles.center}>
        <AppText variant={look.number} style={[styles.number, { color: look.numberColor }]}>
          {value}
        </AppText>
      </View>
    </View>
  )
}

/**
 * Created once, outside the components. A new component type in each render would make React
 * remount the circle.
 */
const AnimatedCircle = Animated.createAnimatedComponent(Circle)

type ArcProps = {
  ring: { r: number }
  stroke: string
  progress: number
  animatedProgress: SharedValue<number> | undefined
}

function Arc({ ring, stroke, progress, animatedProgress }: ArcProps) {
  // The dash is as long as the whole circle. With radius 118 that is about 741, so a progress of
  // 0.25 shifts it by about 556 and leaves about 185 visible.
  const length = 2 * Math.PI * ring.r
  const arcProps = useAnimatedProps(() => {
    // A shared value wins even while it is 0, because the check is whether it was passed. Clamping
    // keeps the offset between 0 and `length`.
    const fraction = clamp01(animatedProgress ? animatedProgress.get() : progress)
    return {
      strokeDashoffset: length * (1 - fraction),
      // Hide an empty arc, because its round ends would still be visible as a dot.
      strokeOpacity: fraction === 0 ? 0 : 1,
    }
  })
  return (
    <AnimatedCircle {...ring} animatedProps={arcProps} stroke={stroke} strokeLinecap="round" strokeDasharray={length} />
  )
}

const styles = StyleSheet.create({
  fromTheTop: { transform: [{ rotate: '-90deg' }] },
  center: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  number: { lineHeight: undefined },
})
