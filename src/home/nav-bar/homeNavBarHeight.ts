/*
 * Calculates the vertical layout of the home's top bar, from the top inset down. Each position
 * builds on the one before it, so a change to the pills also moves the label and the lower edge.
 */
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { spacing } from '@/design/tokens'
import { useTabletScaleHeight } from '@/design/type'
import { FOOTER_LABEL_TO_APEX } from '@/stage/conversation/footerMetrics'

type ScaleHeight = (height: number) => number

export const NAV_PILL_HEIGHT = spacing[48]
export const NAV_PILL_ROW_PADDING = spacing[8]
const LABEL_BLOCK_HEIGHT = 40

/**
 * At least 48, so an inset of 20 gives 48 and one of 59 gives 59.
 */
export const navPillRowTop = (topInset: number) => Math.max(48, topInset)

const navPillsCenterFromTop = (topInset: number) => navPillRowTop(topInset) + NAV_PILL_ROW_PADDING + NAV_PILL_HEIGHT / 2

export const navExpandLabelTop = (topInset: number, scaleHeight: ScaleHeight) =>
  navPillsCenterFromTop(topInset) + scaleHeight(2)

export const homeNavBarHeight = (topInset: number, scaleHeight: ScaleHeight) =>
  navExpandLabelTop(topInset, scaleHeight) + LABEL_BLOCK_HEIGHT + scaleHeight(FOOTER_LABEL_TO_APEX)

export function useHomeNavBarHeight() {
  return homeNavBarHeight(useSafeAreaInsets().top, useTabletScaleHeight())
}
