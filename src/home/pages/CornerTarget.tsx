/*
 * Puts an invisible button over one that is only drawn, so that it can be pressed and read by
 * screen readers. Its position and reachability come from shared values, so it follows the drawing
 * without renders.
 */
import { StyleSheet } from 'react-native'
import { type SharedValue, useAnimatedStyle } from 'react-native-reanimated'
import { Pressable } from '@/platform/Pressable'
import { ReachableWhile } from '@/platform/ReachableWhile'
import { BUTTON_SIZE } from '@/shell-canvas/geometry/layout'

type Props = {
  label: string
  /** True while the canvas shows the button. */
  shown: SharedValue<boolean>
  place: SharedValue<{ x: number; y: number }>
  onPress: () => void
}

/** Touch target over a round button that the canvas draws. */
export function CornerTarget({ label, shown, place, onPress }: Props) {
  // `place` is the button's top left corner, measured from that of the parent, because the style
  // starts at 0, 0.
  const positionStyle = useAnimatedStyle(() => {
    const { x, y } = place.get()
    return { transform: [{ translateX: x }, { translateY: y }] }
  })
  return (
    <ReachableWhile shown={shown} style={[styles.corner, positionStyle]}>
      <Pressable role="button" aria-label={label} hitSlop={8} onPress={onPress} style={styles.button} />
    </ReachableWhile>
  )
}

const styles = StyleSheet.create({
  corner: { position: 'absolute', top: 0, left: 0 },
  button: { width: BUTTON_SIZE, height: BUTTON_SIZE },
})
