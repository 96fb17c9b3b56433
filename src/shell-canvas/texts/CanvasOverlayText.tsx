import type { ReactNode } from 'react'
import { StyleSheet, type ViewStyle } from 'react-native'
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated'

export type Place = { x: number; y: number; opacity: number; scale?: number }

const HIDDEN = { opacity: 0 }

type Props<Frame> = {
  frame: SharedValue<Frame>
  /** Worklet that returns the position of the texts in a frame. */
  place: (frame: Frame) => Place
  width?: number
  style?: ViewStyle
  children: ReactNode
}

/** Moves texts together with their shape on the canvas. Skips the position update while `opacity` is 0. */
export function CanvasOverlayText<Frame>({ frame, place, width, style, children }: Props<Frame>) {
  const moving = useAnimatedStyle(() => {
    const { x, y, opacity, scale = 1 } = place(frame.get())
    return opacity > 0 ? { opacity, transform: [{ translateX: x }, { translateY: y }, { scale }] } : HIDDEN
  })
  return <Animated.View style={[styles.text, { width }, style, moving]}>{children}</Animated.View>
}

const styles = StyleSheet.create({
  text: { position: 'absolute', top: 0, left: 0, transformOrigin: 'top left' },
})
