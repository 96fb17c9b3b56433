/*
 * Draws steps as rows, each with a round indicator and a label box, joined by a vertical line. The
 * line is two overlaid tracks: a pale one over the full length and a blue one down to the last
 * step reached. Both are positioned absolutely from shared size constants, not measured, so the
 * row height, the gap and the indicator size must match what the styles use. The caller supplies
 * the statuses, and the labels serve as React keys, so they must differ.
 */
import { StyleSheet, View } from 'react-native'
import Animated, { cubicBezier } from 'react-native-reanimated'
import { Icon } from '@/design/icons/Icon'
import { AppText } from '@/design/text/AppText'
import { colors, primitive, radius, spacing } from '@/design/tokens'

export type Step = {
  label: string
  status: 'completed' | 'active' | 'inactive'
}

const ROW_HEIGHT = 80
/**
 * Distance between the centers of two neighboring rows. It must include the same gap as
 * `styles.steps`, or the tracks would end off the indicators.
 */
const ROW_PITCH = ROW_HEIGHT + spacing[8]
const INDICATOR_SIZE = 24
const TRACK_WIDTH = 4

/** A vertical list of steps and their status. */
export function OnboardingStepper({ steps }: { steps: Step[] }) {
  const activeIndex = steps.findIndex(({ status }) => status === 'active')
  // Without an active step, the blue track runs to the last completed one. With three steps, an
  // active second step gives 1 and a track one row long; three completed steps give 2, the full
  // length. If no step has been reached, the result is -1 and `Track` draws nothing.
  const lastReachedIndex = activeIndex >= 0 ? activeIndex : steps.findLastIndex(({ status }) => status === 'completed')
  return (
    <View role="list" style={styles.steps}>
      <Track rows={steps.length - 1} color={primitive.blues[100]} />
      <Track rows={lastReachedIndex} color={primitive.brand.blue} />
      {steps.map((step) => (
        <View key={step.label} role="listitem" style={styles.row}>
          <Indicator status={step.status} />
          <View style={styles.box}>
            <AppText
              variant="bodyLabelL"
              style={{ color: step.status === 'inactive' ? colors.content.disabled : colors.content.primary }}
            >
              {step.label}
            </AppText>
          </View>
        </View>
      ))}
    </View>
  )
}

/** A vertical line that starts at the center of the first row and is `rows` rows long. */
function Track({ rows, color }: { rows: number; color: string }) {
  // Covers a single step (0 rows), an empty list (-1) and a list where nothing has been reached
  // (-1).
  if (rows <= 0) return null
  return <View style={[styles.track, { height: rows * ROW_PITCH, backgroundColor: color }]} />
}

function Indicator({ status }: Pick<Step, 'status'>) {
  switch (status) {
    case 'completed':
      return (
        <View style={[styles.indicator, { backgroundColor: primitive.blues[300] }]}>
          <Icon name="check" size={16} color={colors.content.inverse} />
        </View>
      )
    // Later children are drawn on top: the pulse grows out from behind the solid circle, and the
    // dot stays in the center.
    case 'active':
      return (
        <View style={styles.indicator}>
          <Animated.View style={[styles.circle, PULSE]} />
          <View style={styles.circle} />
          <View style={styles.dot} />
        </View>
      )
    case 'inactive':
      return (
        <View style={[styles.indicator, { backgroundColor: colors.background.default }]}>
          <View style={[styles.circle, { opacity: 0.08 }]} />
        </View>
      )
  }
}

const PULSE_MAX_OPACITY = 0.22
/**
 * At scale 1 the pulse has the size of the solid circle in front of it, and at scale 2 it has
 * faded to nothing. This way the jump back to the start of each loop isn't noticeable.
 */
const PULSE = {
  animationName: {
    from: { opacity: PULSE_MAX_OPACITY, transform: [{ scale: 1 }] },
    to: { opacity: 0, transform: [{ scale: 2 }] },
  },
  animationDuration: 1600,
  animationIterationCount: 'infinite' as const,
  animationTimingFunction: cubicBezier(0.25, 0.46, 0.45, 0.94),
}

/**
 * The tracks start at half a row height, 40, the center of the first row. Their left offset is (24
 * - 4) / 2 = 10, which puts their middle at 12, the center of the indicators.
 */
const styles = StyleSheet.create({
  steps: { gap: spacing[8] },
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing[16] },
  box: {
    flex: 1,
    height: ROW_HEIGHT,
    justifyContent: 'center',
    paddingHorizontal: spacing[24],
    borderRadius: radius.small,
    backgroundColor: colors.surfaces.subtle,
  },
  track: {
    position: 'absolute',
    top: ROW_HEIGHT / 2,
    left: (INDICATOR_SIZE - TRACK_WIDTH) / 2,
    width: TRACK_WIDTH,
  },
  indicator: {
    width: INDICATOR_SIZE,
    height: INDICATOR_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: INDICATOR_SIZE / 2,
  },
  circle: { ...StyleSheet.absoluteFill, borderRadius: INDICATOR_SIZE / 2, backgroundColor: primitive.brand.blue },
  dot: { width: 6, height: 6, borderRadius: 3, backgroundColor: colors.content.inverse },
})
