/*
 * Shows a value and a label above a bar that fills from empty to `progress`. The value is only
 * displayed and does not affect the bar, so the caller must keep the two consistent.
 */
import { LinearGradient } from 'expo-linear-gradient'
import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, { Easing, useAnimatedStyle, useSharedValue, withDelay, withTiming } from 'react-native-reanimated'
import { clamp01 } from '@/design/motion/progress'
import { AppText } from '@/design/text/AppText'
import { colors, elevation, gradients, primitive, radius, spacing } from '@/design/tokens'
import { typeScale } from '@/design/type'

const FILL_TIMING = { duration: 700, easing: Easing.out(Easing.cubic) }

type Props = {
  value: number | string
  label: string
  /** Filled part of the bar, from 0 to 1. */
  progress: number
  /**
   * In milliseconds. Lets a parent start several bars one after another.
   */
  animationDelay?: number
}

/** A score with an animated bar. */
export function StatsWidget({ value, label, progress, animationDelay = 0 }: Props) {
  // Keeps the bar within its track: 1.2 fills it completely, and -0.1 leaves it empty.
  const filledPart = clamp01(progress)
  // Starts at 0 rather than at the target, so that the first fill is visible as movement.
  const fillProgress = useSharedValue(0)
  // Runs on mount and again when the target or the delay changes. A later change waits for the
  // delay again, then moves the bar from its current width, not from 0.
  useEffect(() => {
    fillProgress.set(withDelay(animationDelay, withTiming(filledPart, FILL_TIMING)))
  }, [fillProgress, filledPart, animationDelay])
  // The width is relative to the track, so 0.866 becomes 86.6%. The gradient fills this view and
  // stretches along with it.
  const fillStyle = useAnimatedStyle(() => ({ width: `${fillProgress.get() * 100}%` }))
  return (
    <View style={styles.tile}>
      <AppText style={styles.value}>{value}</AppText>
      <AppText numberOfLines={1} adjustsFontSizeToFit style={styles.label}>
        {label}
      </AppText>
      <View style={styles.track}>
        <Animated.View style={[styles.fill, fillStyle]}>
          <LinearGradient
            colors={[gradients.blue.start, gradients.blue.end]}
            start={{ x: 0.55, y: 0 }}
            end={{ x: 0.45, y: 1 }}
            style={StyleSheet.absoluteFill}
          />
        </Animated.View>
      </View>
    </View>
  )
}

/**
 * Taken apart because the styles below calculate with the font sizes and line heights.
 */
const { headingXl, bodyLabelM } = typeScale

const styles = StyleSheet.create({
  tile: {
    gap: spacing[8],
    paddingVertical: spacing[16],
    paddingHorizontal: spacing[24],
    borderRadius: radius.large,
    backgroundColor: colors.background.default,
    ...elevation.default,
  },
  value: {
    ...headingXl,
    lineHeight: headingXl.fontSize,
    letterSpacing: -0.64,
    textAlign: 'center',
    color: primitive.brand.blue,
  },
  label: {
    ...bodyLabelM,
    // In the layout the label is only as high as its font size. Its real line height leaves space for letters like
    // "g".
    marginVertical: (bodyLabelM.fontSize - bodyLabelM.lineHeight) / 2,
    textAlign: 'center',
    color: colors.content.secondary,
  },
  track: {
    height: 16,
    overflow: 'hidden',
    borderRadius: radius.full,
    backgroundColor: primitive.cream[200],
  },
  fill: { height: 16, overflow: 'hidden', borderRadius: radius.full },
})
