import { type StyleProp, StyleSheet, type TextStyle } from 'react-native'
import { useFontScale } from '@/platform/fontScale'
import { scaleTypography } from '@/platform/scaleTypography'

/**
 * Enlarges a text by the system's text size, but by `maxMultiplier` at most. Use it with `allowFontScaling={false}`:
 * Android's own scaling limits the letters but not the line height.
 */
export function useScaledTextStyle(style: StyleProp<TextStyle>, maxMultiplier: number | null | undefined) {
  const fontScale = useFontScale()
  const scale = Math.min(fontScale, maxMultiplier || fontScale)
  return scale === 1 ? style : scaleTypography(scale, StyleSheet.flatten(style) ?? {})
}
