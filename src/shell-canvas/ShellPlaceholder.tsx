/*
 * Shows plain coloured boxes where the canvas will draw its cards. The hooks turn the props into
 * one shared `ShellFrame`, and each box has a small worklet that picks its rectangle and opacity
 * from that frame. The animated styles read the frame directly, so the boxes follow an animation
 * without a React render. Later boxes cover earlier ones, so their order in the JSX matters.
 */
import { StyleSheet, View } from 'react-native'
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated'
import { colors, primitive, radius } from '@/design/tokens'
import type { ShellFrame } from './geometry/frame'
import type { Rect, ShellMorphCanvasProps } from './ShellMorphCanvasProps'
import { useShellFrame } from './useShellFrame'
import { useShellLayout } from './useShellLayout'

/** Plain card backgrounds, shown until the canvas has loaded. */
export function ShellPlaceholder(props: ShellMorphCanvasProps) {
  const frame = useShellFrame(useShellLayout(props), props)
  return (
    <View aria-hidden style={styles.layer}>
      <CardBackground frame={frame} color={props.shellColor ?? colors.background.history} box={backgroundBox} />
      <CardBackground frame={frame} color={colors.surfaces.default} box={cardBox} />
      {props.goalsWidget && <CardBackground frame={frame} color={primitive.brand.pink} box={goalsBox} />}
      {props.practiceCompactRect && <CardBackground frame={frame} color={primitive.brand.blue} box={practiceBox} />}
    </View>
  )
}

/**
 * This and the other box functions are called inside an animated style, so they must stay
 * worklets. The background and the card share `behindOpacity`, so both fade together behind the
 * practice.
 */
const backgroundBox = ({ background, practice }: ShellFrame) => {
  'worklet'
  return { ...background, opacity: practice.behindOpacity }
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

type CardBackgroundProps = {
  frame: SharedValue<ShellFrame>
  color: string
  /**
   * A box without an opacity is drawn opaque.
   */
  box: (frame: ShellFrame) => Rect & { opacity?: number }
}

function CardBackground({ frame, color, box }: CardBackgroundProps) {
  const position = useAnimatedStyle(() => {
    // Reading the frame inside the worklet is what makes the style update with it.
    const { x, y, width, height, opacity = 1 } = box(frame.get())
    return { left: x, top: y, width, height, opacity }
  })
  return <Animated.View style={[styles.ground, { backgroundColor: color }, position]} />
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  ground: { position: 'absolute', borderRadius: radius.medium },
})
