import { useWindowDimensions } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { spacing } from '@/design/tokens'
import { typeScale, useTabletScaleHeight } from '@/design/type'

/**
 * Measurements of a conversation's footer. From top to bottom, it contains the top of a curve, a label, and space for
 * the system's bar.
 */
export const FOOTER_ICON_SIZE = 16
export const FOOTER_LABEL_TO_APEX = spacing[24]
const FOOTER_LABEL_BLOCK_HEIGHT = FOOTER_ICON_SIZE + spacing[8] + typeScale.bodyLabelM.lineHeight
const FOOTER_LABEL_TO_INSET = spacing[32]

/**
 * Measurements of the curve in the original drawing. It is part of a circle, whose top is a little below the top of
 * the footer.
 */
export const WAVE_SOURCE_WIDTH = 804
export const WAVE_SOURCE_RADIUS = 1907
export const WAVE_SOURCE_APEX_INSET = 16

/**
 * How far the footer moves up when it disappears. Its background continues this far below the window, so that no gap
 * appears.
 */
export const FOOTER_LIFT = spacing[120]

export const FOOTER_CURVE_DIAMETER_RATIO = (2 * WAVE_SOURCE_RADIUS) / WAVE_SOURCE_WIDTH

type ScaleHeight = (height: number) => number

/** Returns the distance from the top of the footer to the top of the curve, in pixels. */
export function getFooterWaveApexInset(width: number) {
  return (WAVE_SOURCE_APEX_INSET * width) / WAVE_SOURCE_WIDTH
}

export function footerBandHeight(scaleHeight: ScaleHeight, bottomInset: number, width: number) {
  return (
    bottomInset +
    scaleHeight(FOOTER_LABEL_TO_INSET) +
    FOOTER_LABEL_BLOCK_HEIGHT +
    scaleHeight(FOOTER_LABEL_TO_APEX) +
    getFooterWaveApexInset(width)
  )
}

export function useFooterBandHeight() {
  const scaleHeight = useTabletScaleHeight()
  const { bottom } = useSafeAreaInsets()
  const { width } = useWindowDimensions()
  return footerBandHeight(scaleHeight, bottom, width)
}

/** Returns the distance from the top of the footer to the labels, in pixels. */
export function getFooterLabelTop(width: number, scaleHeight: ScaleHeight) {
  return getFooterWaveApexInset(width) + scaleHeight(FOOTER_LABEL_TO_APEX)
}
