/*
 * Draws a score as a number inside an animated ring. The number shows its final value at once,
 * while the ring takes half a second to catch up.
 */
import { useEffect } from 'react'
import { useSharedValue, withTiming } from 'react-native-reanimated'
import { scaledFontSize } from '../controls/fonts'
import { ProgressRing } from '../controls/ProgressRing'
import { StyledText } from '../controls/StyledText'

/** A score from 0 to 100 in a ring that fills up to it. */
export function CircleProgressBar({ percentage, color }: { percentage: number; color: string }) {
  const progress = useSharedValue(0)
  useEffect(() => {
    // When the percentage changes later, the ring moves on from its current value instead of
    // starting at 0 again.
    progress.set(withTiming(percentage, { duration: 500 }))
  }, [percentage, progress])
  return (
    <ProgressRing progress={progress} size={scaledFontSize(50)} strokeWidth={scaledFontSize(6)} color={color}>
      <StyledText type="bigMedium">{percentage}</StyledText>
    </ProgressRing>
  )
}
