import type { ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated'
import type { ShellFrame } from '../geometry/frame'
import { type TextLayer, visibleShare } from '../geometry/visibleShare'

const HIDDEN = { opacity: 0 }

type Place = {
  x: number
  y: number
  opacity: number
  scale?: number
  /** Which part of the texts is at `x`, from 0 (left edge) to 1 (right edge). */
  anchor?: number
}

type Props = {
  frame: SharedValue<ShellFrame>
  /** Worklet that returns the position of the texts in a frame. */
  place: (frame: ShellFrame) => Place
  width?: number
  /** With a height and a layer, the texts fade out where their shape on the canvas is hidden. */
  height?: number
  layer?: TextLayer
  children: ReactNode
}

/** Moves texts together with their shape on the canvas. Skips the position update while they are invisible. */
export function CanvasOverlayText({ frame, place, width, height = 0, layer, children }: Props) {
  const moving = useAnimatedStyle(() => {
    const { x, y, scale = 1, anchor = 0, ...ownPlace } = place(frame.get())
    const share = layer ? visibleShare(frame.get(), layer, { y, height: height * scale }) : 1
    const opacity = ownPlace.opacity * share
    if (opacity <= 0) return HIDDEN
    return {
      opacity,
      transform: [{ translateX: x }, { translateY: y }, { scale }, { translateX: `${-100 * anchor}%` }],
    }
  })
  return <Animated.View style={[styles.text, { width }, moving]}>{children}</Animated.View>
}

const styles = StyleSheet.create({
  text: { position: 'absolute', top: 0, left: 0, transformOrigin: 'top left' },
})
