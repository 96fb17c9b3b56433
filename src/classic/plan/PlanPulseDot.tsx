/*
 * Draws a still dot with a halo behind it that grows and fades in an endless loop.
 */
import { StyleSheet, View } from 'react-native'
import Animated, { css } from 'react-native-reanimated'
import { classicColors } from '../controls/colors'
import { scaledFontSize } from '../controls/fonts'

const SIZE = scaledFontSize(30)

/** A pulsing dot that marks the active objective. */
export function PlanPulseDot() {
  return (
    <View style={styles.square}>
      <Animated.View style={[dot(14), styles.halo, motion.pulse]} />
      <View style={dot(9)} />
    </View>
  )
}

/**
 * Sizes are in thirtieths of the square. The halo of 14 grows to 28 at scale 2, so it stays inside
 * the 30. The radius exceeds half of either size, which makes both circles.
 */
const dot = (thirtieths: number) => ({
  width: (SIZE * thirtieths) / 30,
  height: (SIZE * thirtieths) / 30,
  borderRadius: SIZE,
  backgroundColor: classicColors.pink,
})

/**
 * The halo is fully transparent at the end, so its jump back to scale 0 is not seen.
 */
const motion = css.create({
  pulse: {
    animationName: {
      from: { transform: [{ scale: 0 }], opacity: 0.6 },
      to: { transform: [{ scale: 2 }], opacity: 0 },
    },
    animationDuration: 1500,
    animationIterationCount: 'infinite',
    animationTimingFunction: 'ease-out',
  },
})

const styles = StyleSheet.create({
  square: { width: SIZE, height: SIZE, alignItems: 'center', justifyContent: 'center' },
  halo: { position: 'absolute' },
})
