import { useWindowDimensions } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { spacing } from '@/design/tokens'
import { typeScale, useTabletScaleHeight } from '@/design/type'

/** The band at the bottom of a conversation: an arc, below its top a label, below that room for the system's bar. */
export const FOOTER_ICON_SIZE = 16
export const FOOTER_LABEL_TO_APEX = spacing[24]
const FOOTER_LABEL_BLOCK_HEIGHT = FOOTER_ICON_SIZE + spacing[8] + typeScale.bodyLabelM.lineHeight
const FOOTER_LABEL_TO_INSET = spacing[32]

/** The wave was drawn 804 units wide: a circle of this radius, whose top lies a little below the band's. */
export const WAVE_SOURCE_WIDTH = 804
export const WAVE_SOURCE_RADIUS = 1907
export const WAVE_SOURCE_APEX_INSET = 16

/** The footer lifts away this far. Its colour reaches as much below the window, so that no edge shows. */
export const FOOTER_LIFT = spacing[120]

export const FOOTER_CURVE_DIAMETER_RATIO = (2 * WAVE_SOURCE_RADIUS) / WAVE_SOURCE_WIDTH

type ScaleHeight = (height: number) => number

/** How far below the band's top its arc begins. */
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

/** How far the row of labels lies below the band's top. */
export function getFooterLabelTop(width: number, scaleHeight: ScaleHeight) {
  return getFooterWaveApexInset(width) + scaleHeight(FOOTER_LABEL_TO_APEX)
}
