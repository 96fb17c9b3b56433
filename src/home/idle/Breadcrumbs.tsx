/*
 * Draws a row of dots for a position in a sequence. The parent keeps the position and passes it
 * in. Each dot is told only whether it is the active one, and animates itself between the two
 * looks.
 */
import { StyleSheet, View } from 'react-native'
import Animated, { Easing, interpolate, interpolateColor, useAnimatedStyle } from 'react-native-reanimated'
import { useSwitchProgress } from '@/design/motion/useSwitchProgress'
import { primitive, spacing } from '@/design/tokens'

const DOT_SIZE = 8
const BAR_WIDTH = 22
const INACTIVE_COLOR = primitive.cream[300]
const ACTIVE_COLOR = primitive.brand.blue
const CHANGE_TIMING = { duration: 300, easing: Easing.bezier(0.25, 0.1, 0.25, 1) }

/** One dot per step. The current step, counted from 1, is drawn as a bar. */
export function Breadcrumbs({ totalSteps, currentStep }: { totalSteps: number; currentStep: number }) {
  // Counts from 1 so that the steps compare directly with `currentStep`: a total of 3 gives [1, 2,
  // 3].
  const steps = Array.from({ length: totalSteps }, (_, index) => index + 1)
  return (
    <View role="progressbar" aria-label={`${currentStep} / ${totalSteps}`} style={styles.row}>
      {steps.map((step) => (
        <BreadcrumbDot key={step} isActive={step === currentStep} />
      ))}
    </View>
  )
}

function BreadcrumbDot({ isActive }: { isActive: boolean }) {
  // One progress value drives both width and colour, so they change together: at 0.5 the dot is 15
  // wide, halfway between 8 and 22.
  const progress = useSwitchProgress(isActive, CHANGE_TIMING)
  const style = useAnimatedStyle(() => ({
    width: interpolate(progress.get(), [0, 1], [DOT_SIZE, BAR_WIDTH]),
    backgroundColor: interpolateColor(progress.get(), [0, 1], [INACTIVE_COLOR, ACTIVE_COLOR]),
  }))
  return <Animated.View style={[styles.dot, style]} />
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: spacing[4] },
  dot: { height: DOT_SIZE, borderRadius: DOT_SIZE },
})
