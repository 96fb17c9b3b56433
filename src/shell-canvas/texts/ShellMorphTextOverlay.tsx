import { StyleSheet } from 'react-native'
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated'
import type { ShellFrame } from '../geometry/frame'
import { ramp } from '../geometry/progress'
import type { ShellMorphCanvasProps } from '../ShellMorphCanvasProps'
import { PracticeTexts } from './PracticeTexts'

const REVEAL_END = 0.12

export type OverlayProps = ShellMorphCanvasProps & { frame: SharedValue<ShellFrame> }

/** The words on the canvas, as real text in the learner's size. */
export function ShellMorphTextOverlay(props: OverlayProps) {
  const { textVisibility } = props
  const revealed = useAnimatedStyle(() => ({ opacity: textVisibility ? ramp(textVisibility.get(), 0, REVEAL_END) : 1 }))
  return (
    <Animated.View style={[StyleSheet.absoluteFill, revealed]}>
      <PracticeTexts {...props} />
    </Animated.View>
  )
}
