/*
 * Draws the blue arch at the bottom of the practice and places its children on a line below the
 * top of the curve. The sizes come from the metrics of the conversation footer and depend on the
 * window width, the bottom inset and the tablet scale. The height is also available as a hook, so
 * that a parent can move the arch fully out of view.
 */
import type { ReactNode } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import Svg, { Path } from 'react-native-svg'
import { primitive } from '@/design/tokens'
import { useTabletScaleHeight } from '@/design/type'
import {
  FOOTER_CURVE_DIAMETER_RATIO,
  FOOTER_LABEL_TO_APEX,
  footerBandHeight,
  getFooterWaveApexInset,
} from '@/stage/conversation/footerMetrics'

/** Height of the arch. It is the same as in the footer of a conversation. */
export function useListeningArchHeight() {
  const { width } = useWindowDimensions()
  const { bottom } = useSafeAreaInsets()
  // The band is reduced by the inset of the curve's apex, so the height is measured from the apex
  // down.
  return footerBandHeight(useTabletScaleHeight(), bottom, width) - getFooterWaveApexInset(width)
}

export function ListeningArch({ children }: { children: ReactNode }) {
  const { width } = useWindowDimensions()
  const height = useListeningArchHeight()
  const scaleHeight = useTabletScaleHeight()
  const radius = (FOOTER_CURVE_DIAMETER_RATIO * width) / 2
  // How far the curve drops from its apex to the window's edges. With a radius of 500 and a width
  // of 600, this is 500 - √(500² - 300²) = 100. The path starts at that height on the left,
  // touches 0 in the middle and ends at the same height on the right. The radius must be at least
  // half the width, or the root is not a number.
  const arcHeight = radius - Math.sqrt(radius ** 2 - (width / 2) ** 2)
  return (
    <View style={[styles.arch, { height }]}>
      <Svg width={width} height={height} style={styles.shape}>
        <Path
          d={`M0 ${arcHeight}A${radius} ${radius} 0 0 1 ${width} ${arcHeight}V${height}H0Z`}
          fill={primitive.blues[500]}
        />
      </Svg>
      <View style={[styles.line, { top: scaleHeight(FOOTER_LABEL_TO_APEX) }]}>{children}</View>
    </View>
  )
}

/**
 * The container and the line let touches through to what lies behind them, while children such as
 * footer buttons can still be pressed.
 */
const styles = StyleSheet.create({
  arch: { position: 'absolute', bottom: 0, width: '100%', pointerEvents: 'box-none' },
  shape: { pointerEvents: 'none' },
  line: { position: 'absolute', width: '100%', alignItems: 'center', pointerEvents: 'box-none' },
})
