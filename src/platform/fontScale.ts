import { PixelRatio, type StyleProp, type TextStyle } from 'react-native'

export const systemFontScale = PixelRatio.getFontScale()

/** Phones enlarge text by themselves, by the system's font-size setting. */
export function withFontScale(style: StyleProp<TextStyle>, _maxMultiplier: number | null | undefined) {
  return style
}
