import { useRef } from 'react'
import { StyleSheet, useWindowDimensions } from 'react-native'
import Animated, { interpolate, type SharedValue, useAnimatedStyle } from 'react-native-reanimated'
import Svg, { Path } from 'react-native-svg'
import { colors } from '@/design/tokens'

/** How far the sheet's upper edge hangs through, as a part of the window's width. */
const ARCH_DEPTH_RATIO = 0.0995

/** How far below the window's top the resting sheet's edge hangs: content may begin there. */
export const CONTENT_START_Y = 0

type Props = {
  /** From 0, below the window, to 1. */
  progress: SharedValue<number>
  /** The progress at which the sheet covers the whole window. */
  slideEnd?: number
  /** Called once, when the sheet is laid out and may move. */
  onReady?: () => void
}

/** The cream sheet that brings the results. */
export function ArcSheet({ progress, slideEnd = 0.7, onReady }: Props) {
  const { width, height } = useWindowDimensions()
  const ready = useRef(false)
  const depth = width * ARCH_DEPTH_RATIO
  const sheetHeight = height + depth
  const slide = useAnimatedStyle(() => ({
    transform: [{ translateY: interpolate(progress.get(), [0, slideEnd], [height, -depth], 'clamp') }],
  }))
  return (
    <Animated.View
      onLayout={({ nativeEvent: { layout } }) => {
        if (ready.current || !layout.width || !layout.height) return
        ready.current = true
        onReady?.()
      }}
      pointerEvents="none"
      style={[styles.sheet, { width, height: sheetHeight }, slide]}
    >
      <Svg width={width} height={sheetHeight}>
        <Path d={`M0 0Q${width / 2} ${2 * depth} ${width} 0V${sheetHeight}H0Z`} fill={colors.background.subtle} />
      </Svg>
    </Animated.View>
  )
}

const styles = StyleSheet.create({ sheet: { position: 'absolute', top: 0, left: 0 } })
