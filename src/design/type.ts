import { StyleSheet, useWindowDimensions } from 'react-native'
import { initialFontScale, useFontScale } from '@/platform/text/fontScale'
import '@/platform/text/fonts'
import { screenSize } from '@/platform/screens/screenSize'

const TABLET_MIN_SIDE = 600
const REFERENCE_PHONE_HEIGHT = 852

/** Determined once, so that text sizes and layouts do not change when the window is resized or rotated. */
export const isTablet = isTabletScreen(screenSize())

export const TABLET_MAX_CONTENT_WIDTH = 768
export const TABLET_COMPACT_WIDTH = 440

/** Largest factor by which the system's text size can enlarge texts. */
export const MAX_FONT_SIZE_MULTIPLIER = 1.3

/** Returns the factor by which texts are enlarged. Use it in layouts that depend on the size of texts. */
export const useTextScale = () => Math.min(useFontScale(), MAX_FONT_SIZE_MULTIPLIER)

/** Like `useTextScale`, for sizes that are computed once when the app starts. */
export const TEXT_SCALE = Math.min(initialFontScale, MAX_FONT_SIZE_MULTIPLIER)

const TABLET_FONT_SIZES: Record<number, number> = { 12: 14, 14: 16, 16: 18, 18: 22, 20: 26, 24: 32, 32: 44 }

export function isTabletScreen({ width, height }: { width: number; height: number }) {
  return Math.min(width, height) >= TABLET_MIN_SIDE
}

/** Returns the font size for this device. Tablets use larger texts than phones. */
export function resolveFontSize(size: number) {
  return isTablet ? (TABLET_FONT_SIZES[size] ?? size) : size
}

type TextOptions = { tight?: boolean }

function textStyle(baseSize: number, lineHeightFactor: number, { tight = false }: TextOptions = {}) {
  const fontSize = resolveFontSize(baseSize)
  return {
    fontFamily: 'Lexend-Regular',
    fontSize,
    lineHeight: fontSize * lineHeightFactor * 1.1,
    ...(tight && { letterSpacing: fontSize * -0.02 }),
  }
}

export const typeScale = StyleSheet.create({
  display3xl: textStyle(120, 1.05, { tight: true }),
  display2xl: textStyle(96, 1.05, { tight: true }),
  displayXl: textStyle(64, 1.05, { tight: true }),
  displayL: textStyle(40, 1.05),
  headingXl: textStyle(32, 1.3, { tight: true }),
  headingL: textStyle(24, 1.2, { tight: true }),
  headingM: textStyle(20, 1.1),
  headingS: textStyle(18, 1.1),
  headingXs: textStyle(16, 1.1),
  bodyTextL: textStyle(16, 1.4),
  bodyTextM: textStyle(14, 1.4),
  bodyTextS: textStyle(12, 1.4),
  bodyLabelL: textStyle(16, 1.1),
  bodyLabelM: textStyle(14, 1.1),
  bodyLabelS: textStyle(12, 1.1),
  actionL: textStyle(16, 1.4),
  actionM: textStyle(14, 1.4),
})

export type TextVariant = keyof typeof typeScale

/** Returns the factor by which parts of the phone design are enlarged on a tablet. On phones it is 1. */
export function useTabletScale() {
  const { height } = useWindowDimensions()
  return isTablet ? height / REFERENCE_PHONE_HEIGHT : 1
}

/** Returns a function that adapts a height from the phone design to the window of a tablet. */
export function useTabletScaleHeight() {
  const scale = useTabletScale()
  return (height: number) => (isTablet ? Math.round(height * scale) : height)
}
