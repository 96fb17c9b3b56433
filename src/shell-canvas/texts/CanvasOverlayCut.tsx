import type { ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated'
import type { ShellFrame } from '../geometry/frame'
import type { Rect } from '../ShellMorphCanvasProps'

type Props = {
  frame: SharedValue<ShellFrame>
  /** Worklet that returns the box to which the texts are clipped. */
  box: (frame: ShellFrame) => Rect
  children: ReactNode
}

/**
 * Clips texts to their shape on the canvas. Resizing a view in each frame would be slow, so this only moves two
 * nested views that are as large as the screen. The outer one clips at the right and lower edge of the shape, the
 * inner one at the left and upper edge.
 */
export function CanvasOverlayCut({ frame, box, children }: Props) {
  const outerStyle = useAnimatedStyle(() => {
    const { screen } = frame.get()
    const { right, bottom } = visibleEdges(box(frame.get()), screen.height)
    return translate(right - screen.width, bottom - screen.height)
  })
  const innerStyle = useAnimatedStyle(() => {
    const { screen } = frame.get()
    const { left, right, top, bottom } = visibleEdges(box(frame.get()), screen.height)
    return translate(screen.width - (right - left), screen.height - (bottom - top))
  })
  const contentStyle = useAnimatedStyle(() => {
    const { left, top } = visibleEdges(box(frame.get()), frame.get().screen.height)
    return translate(-left, -top)
  })
  return (
    <Animated.View style={[styles.pane, outerStyle]}>
      <Animated.View style={[styles.pane, innerStyle]}>
        <Animated.View style={[StyleSheet.absoluteFill, contentStyle]}>{children}</Animated.View>
      </Animated.View>
    </Animated.View>
  )
}

/** Returns the edges of the part of a box that is on the screen. The clipping views are only as high as the screen. */
export function visibleEdges({ x, y, width, height }: Rect, screenHeight: number) {
  'worklet'
  return { left: x, right: x + width, top: Math.max(y, 0), bottom: Math.min(y + height, screenHeight) }
}

function translate(translateX: number, translateY: number) {
  'worklet'
  return { transform: [{ translateX }, { translateY }] }
}

const styles = StyleSheet.create({ pane: { ...StyleSheet.absoluteFill, overflow: 'hidden' } })
