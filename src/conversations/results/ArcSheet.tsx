import { useRef } from 'react'
import { StyleSheet, useWindowDimensions } from 'react-native'
import Animated, { interpolate, type SharedValue, useAnimatedStyle } from 'react-native-reanimated'
import Svg, { Path } from 'react-native-svg'
import { colors } from '@/design/tokens'

/** Depth of the curve in the sheet's upper edge, as a part of the window's width. */
const ARCH_DEPTH_RATIO = 0.0995

type Props = {
  /** 0: below the window. 1: fully open. */
  progress: SharedValue<number>
  /** The sheet covers the whole window when `progress` reaches this value. */
  slideEnd?: number
  /** Called once, when the sheet has its layout and can be animated. */
  onReady?: () => void
}

/** The background of the results, which moves in from below. */
export function ArcSheet({ progress, slideEnd = 0.7, onReady }: Props) {
  const { width, height } = useWindowDimensions()
  const hasReportedReady = useRef(false)
  const archDepth = width * ARCH_DEPTH_RATIO
  const sheetHeight = height + archDepth
  const slideStyle = useAnimatedStyle(() => ({
    transform: [{ translateY: interpolate(progress.get(), [0, slideEnd], [height, -archDepth], 'clamp') }],
  }))
  return (
    <Animated.View
      onLayout={({ nativeEvent: { layout } }) => {
        if (hasReportedReady.current || !layout.width || !layout.height) return
        hasReportedReady.current = true
        onReady?.()
      }}
      pointerEvents="none"
      style={[styles.sheet, { width, height: sheetHeight }, slideStyle]}
    >
      <Svg width={width} height={sheetHeight}>
        <Path d={`M0 0Q${width / 2} ${2 * archDepth} ${width} 0V${sheetHeight}H0Z`} fill={colors.background.subtle} />
      </Svg>
    </Animated.View>
  )
}

const styles = StyleSheet.create({ sheet: { position: 'absolute', top: 0, left: 0 } })
