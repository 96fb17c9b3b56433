import { type StyleProp, StyleSheet, type TextStyle } from 'react-native'
import { scaleTypography } from './scaleTypography'

const BROWSER_DEFAULT = 16
export const systemFontScale =
  Number.parseFloat(getComputedStyle(document.documentElement).fontSize) / BROWSER_DEFAULT || 1

/** Enlarges text by the browser's font-size setting, which sizes in points do not follow by themselves. */
export function withFontScale(style: StyleProp<TextStyle>, maxMultiplier: number | null | undefined) {
  const scale = Math.min(systemFontScale, maxMultiplier || systemFontScale)
  return scale === 1 ? style : scaleTypography(scale, StyleSheet.flatten(style) ?? {})
}
