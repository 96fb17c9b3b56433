import { useState } from 'react'
import { Platform, View } from 'react-native'
import { type SharedValue, useAnimatedReaction } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { triggerHapticSelection } from '@/platform/touch/haptics'
import { scaledFontSize } from '../controls/fonts'
import { PlanIcon } from '../controls/icons/PlanIcon'
import { ProgressRing } from '../controls/ProgressRing'
import { StyledText } from '../controls/StyledText'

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
  return (
    <View role="progressbar" aria-valuenow={percentage}>
      <ProgressRing progress={progress} size={scaledFontSize(150)} strokeWidth={scaledFontSize(8)} color={color}>
        {percentage === 100 ? (
          <PlanIcon animated width={60} height={60} color={color} onAnimationFinish={onAnimationFinish} />
        ) : (
          percentage !== undefined && <StyledText type="title" style={{ color }}>{`${percentage}%`}</StyledText>
        )}
      </ProgressRing>
    </View>
  )
}
