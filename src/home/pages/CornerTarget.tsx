import { Pressable, StyleSheet } from 'react-native'
import type { SharedValue } from 'react-native-reanimated'
import { ReachableWhile } from '@/platform/ReachableWhile'
import { BUTTON_SIZE } from '@/shell-canvas/geometry/layout'

type Props = {
  label: string
  /** The painted button can be seen. */
  shown: SharedValue<boolean>
  place: { top: number; left?: number; right?: number }
  onPress: () => void
}

/** Over a round button that the canvas paints in a corner. */
export function CornerTarget({ label, shown, place, onPress }: Props) {
  return (
    <ReachableWhile shown={shown} style={[styles.corner, place]}>
      <Pressable role="button" aria-label={label} hitSlop={8} onPress={onPress} style={styles.button} />
    </ReachableWhile>
  )
}

const styles = StyleSheet.create({
  corner: { position: 'absolute' },
  button: { width: BUTTON_SIZE, height: BUTTON_SIZE },
})
