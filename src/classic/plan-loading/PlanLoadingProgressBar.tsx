import { useState } from 'react'
import { Platform, StyleSheet, View } from 'react-native'
import Animated, { type SharedValue, useAnimatedProps, useAnimatedReaction } from 'react-native-reanimated'
import Svg, { Circle } from 'react-native-svg'
import { scheduleOnRN } from 'react-native-worklets'
import { triggerHapticSelection } from '@/platform/haptics'
import { classicColors } from '../controls/colors'
import { scaledFontSize } from '../controls/fonts'
import { PlanIcon } from '../controls/icons/PlanIcon'
import { StyledText } from '../controls/StyledText'

const SIZE = scaledFontSize(150)
const STROKE = scaledFontSize(8)
const RADIUS = (SIZE - STROKE) / 2
const CIRCUMFERENCE = 2 * Math.PI * RADIUS
const RING = { cx: SIZE / 2, cy: SIZE / 2, r: RADIUS, strokeWidth: STROKE, fill: 'none' }

const AnimatedCircle = Animated.createAnimatedComponent(Circle)

type PlanLoadingProgressBarProps = {
  /** From 0 to 100. */
  progress: SharedValue<number>
  color: string
  /** Called when the plan's icon has been drawn inside the full ring. */
  onAnimationFinish?: () => void
}

/** A ring that fills up, with the percentage inside. At 100 %, the plan's icon replaces the number. */
export function PlanLoadingProgressBar({ progress, color, onAnimationFinish }: PlanLoadingProgressBarProps) {
  const [percentage, setPercentage] = useState<number>() // undefined until the first frame
  const hasStarted = percentage !== undefined && percentage > 0
  function showPercentage(rounded: number) {
    setPercentage(rounded)
    if (Platform.OS === 'ios') triggerHapticSelection()
  }
  useAnimatedReaction(
    () => Math.round(progress.get()),
    (rounded, before) => {
      if (rounded !== before) scheduleOnRN(showPercentage, rounded)
    },
  )
  const arc = useAnimatedProps(() => ({ strokeDashoffset: CIRCUMFERENCE * (1 - progress.get() / 100) }))
  return (
    <View role="progressbar" aria-valuenow={percentage} style={styles.ring}>
      <Svg width={SIZE} height={SIZE} style={styles.fromTheTop}>
        <Circle {...RING} stroke={classicColors['light-grey']} />
        {hasStarted && (
          <AnimatedCircle
            {...RING}
            animatedProps={arc}
            stroke={color}
            strokeLinecap="round"
            strokeDasharray={CIRCUMFERENCE}
          />
        )}
      </Svg>
      <View style={styles.centre}>
        {percentage === 100 ? (
          <PlanIcon animated width={60} height={60} color={color} onAnimationFinish={onAnimationFinish} />
        ) : (
          percentage !== undefined && <StyledText type="title" style={{ color }}>{`${percentage}%`}</StyledText>
        )}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  ring: { width: SIZE, height: SIZE },
  fromTheTop: { transform: [{ rotate: '-90deg' }] },
  centre: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
})
