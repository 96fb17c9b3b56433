/*
 * Defines the text styles of the classic screens, with sizes that depend on the screen. `font`
 * combines a scaled size with the font family of a weight, and `fontStyles` calls it while the
 * module loads. These sizes therefore stay fixed afterwards, whereas a direct call of
 * `scaledFontSize` reads the screen size anew.
 */
import { StyleSheet, type TextStyle } from 'react-native'
import { screenSize } from '@/platform/screens/screenSize'

/** Each weight is a font of its own: choose it with `fontFamily`, not with `fontWeight`. */
export const FONT_WEIGHTS = {
  thin: 'Lexend-Thin',
  extraLight: 'Lexend-ExtraLight',
  light: 'Lexend-Light',
  normal: 'Lexend-Regular',
  medium: 'Lexend-Medium',
  semibold: 'Lexend-SemiBold',
  bold: 'Lexend-Bold',
  extraBold: 'Lexend-ExtraBold',
  black: 'Lexend-Black',
} as const

export const BASE_FONT = FONT_WEIGHTS.normal

/**
 * At this width, sizes are used unchanged.
 */
const REFERENCE_SCREEN_WIDTH = 393

/** Scales the size of a text, icon or view to the size of the screen. */
export function scaledFontSize(size: number) {
  // The shorter side counts, so swapping width and height gives the same result. The square root
  // softens the growth: a shorter side of 786 is twice the reference, but a size of 20 becomes
  // about 28.3 instead of 40.
  const { width, height } = screenSize()
  return size * Math.sqrt(Math.min(width, height) / REFERENCE_SCREEN_WIDTH)
}

function font(size: number, weight: keyof typeof FONT_WEIGHTS, transform?: Pick<TextStyle, 'textTransform'>) {
  return { fontSize: scaledFontSize(size), fontFamily: FONT_WEIGHTS[weight], ...transform }
}

export const fontStyles = StyleSheet.create({
  vocabWord: font(28, 'medium'),
  streak: font(100, 'semibold'),
  huge: font(45, 'medium'),
  brimo: font(40, 'bold'),
  titleBold: font(30, 'bold'),
  title: font(30, 'semibold'),
  pageHeading: font(28, 'semibold'),
  smallTitle: font(20, 'semibold'),
  button: font(25, 'semibold'),
  exerciseTarget: font(30, 'normal'),
  exercisePrompt: font(20, 'normal'),
  smallButton: font(20, 'semibold'),
  bigMedium: font(20, 'medium'),
  emoji: font(30, 'normal'),
  big: font(20, 'normal'),
  bold: font(17, 'medium'),
  body: font(17, 'normal'),
  smallBold: font(15, 'medium'),
  small: font(15, 'normal'),
  smallLight: font(15, 'light'),
  notificationPopupTitle: font(16, 'medium'),
  notificationPopupBody: font(13, 'normal'),
  notificationPopupButton: font(16, 'normal'),
  label: font(12, 'normal'),
  labelBold: font(12, 'semibold'),
  captionBold: font(12, 'semibold', { textTransform: 'uppercase' }),
  caption: font(12, 'light'),
  badge: font(8, 'semibold'),
})

/**
 * Derived from the styles, so a new entry above is at once a valid `type` of `StyledText`.
 */
export type TextType = keyof typeof fontStyles
