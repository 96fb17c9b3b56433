import type { ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated'
import type { ShellFrame } from '../geometry/frame'
import type { Rect } from '../ShellMorphCanvasProps'

type Props = {
  frame: SharedValue<ShellFrame>
  /** A worklet: what the texts are cut to in this frame. */
  box: (frame: ShellFrame) => Rect
  children: ReactNode
}

/**
 * Cuts texts at the edges of their shape, as the canvas does with what it paints. One pane ends where the box ends, one
 * within it begins where the box begins: both as large as the canvas, since only moving them is free.
 */
export function CanvasOverlayCut({ frame, box, children }: Props) {
  const end = useAnimatedStyle(() => {
    const { x, y, width, height } = box(frame.get())
    const { screen } = frame.get()
    return moved(x + width - screen.width, y + height - screen.height)
  })
  const start = useAnimatedStyle(() => {
    const { width, height } = box(frame.get())
    const { screen } = frame.get()
    return moved(screen.width - width, screen.height - height)
  })
  const content = useAnimatedStyle(() => {
    const { x, y } = box(frame.get())
    return moved(-x, -y)
  })
  return (
    <Animated.View style={[styles.pane, end]}>
      <Animated.View style={[styles.pane, start]}>
        <Animated.View style={[StyleSheet.absoluteFill, content]}>{children}</Animated.View>
      </Animated.View>
    </Animated.View>
  )
}

function moved(translateX: number, translateY: number) {
  'worklet'
  return { transform: [{ translateX }, { translateY }] }
}

const styles = StyleSheet.create({ pane: { ...StyleSheet.absoluteFill, overflow: 'hidden' } })
