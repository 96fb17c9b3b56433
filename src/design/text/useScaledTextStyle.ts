import { type StyleProp, StyleSheet, type TextStyle } from 'react-native'
import { useFontScale } from '@/platform/text/fontScale'
import { scaleTypography } from '@/platform/text/scaleTypography'

/**
 * Scales a text style by the system's text size, but at most by `maxMultiplier`. Use it with
 * `allowFontScaling={false}`: Android's own scaling limits the font size, but not the line height.
 */
export function useScaledTextStyle(style: StyleProp<TextStyle>, maxMultiplier: number | null | undefined) {
  const fontScale = useFontScale()
  const scale = Math.min(fontScale, maxMultiplier || fontScale)
  return scale === 1 ? style : scaleTypography(scale, StyleSheet.flatten(style) ?? {})
}
