/*
 * Draws plain rectangles where the shell, the card and, if their props are set, the goals widget
 * and the practice card belong. One shared `frame` feeds them all through a box function for each,
 * so they move together without a render. Their order in the JSX is the order of painting: the
 * card covers the shell, and the practice card comes last.
 */
import { StyleSheet, View } from 'react-native'
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated'
import { colors, primitive, radius } from '@/design/tokens'
import type { ShellFrame } from './geometry/frame'
import type { Rect, ShellMorphCanvasProps } from './ShellMorphCanvasProps'
import { useShellFrame } from './useShellFrame'
import { useShellLayout } from './useShellLayout'

/** Plain card backgrounds, shown until the canvas has loaded. */
export function ShellGround(props: ShellMorphCanvasProps) {
  const frame = useShellFrame(useShellLayout(props), props)
  return (
    <View aria-hidden style={styles.layer}>
      <Ground frame={frame} color={props.shellColor ?? colors.background.history} box={shellBox} />
      <Ground frame={frame} color={colors.surfaces.default} box={cardBox} />
      {props.goalsWidget && <Ground frame={frame} color={primitive.brand.pink} box={goalsBox} />}
      {props.practiceCompactRect && <Ground frame={frame} color={primitive.brand.blue} box={practiceBox} />}
    </View>
  )
}

/**
 * The box functions need the `worklet` directive because `Ground` calls them inside an animated
 * style, on the UI thread. The shell and the card share `behindOpacity`, so they fade together.
 */
const shellBox = ({ card, practice }: ShellFrame) => {
  'worklet'
  return { ...card.shell, opacity: practice.behindOpacity }
}

const cardBox = ({ card, practice }: ShellFrame) => {
  'worklet'
  return { ...card.box, opacity: practice.behindOpacity }
}

const goalsBox = ({ goals }: ShellFrame) => {
  'worklet'
  return { ...goals.box, opacity: goals.opacity }
}

const practiceBox = ({ practice }: ShellFrame) => {
  'worklet'
  return { ...practice.box, opacity: practice.opacity }
}

type GroundProps = {
  frame: SharedValue<ShellFrame>
  color: string
  box: (frame: ShellFrame) => Rect & { opacity?: number }
}

/**
 * Reading `frame` inside the animated style makes the style follow each change of it. The colour
 * is an ordinary style and changes only with a render.
 */
function Ground({ frame, color, box }: GroundProps) {
  const place = useAnimatedStyle(() => {
    // `opacity` is optional in the type of `box`, and a box without it is fully opaque.
    const { x, y, width, height, opacity = 1 } = box(frame.get())
    return { left: x, top: y, width, height, opacity }
  })
  return <Animated.View style={[styles.ground, { backgroundColor: color }, place]} />
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  ground: { position: 'absolute', borderRadius: radius.medium },
})
