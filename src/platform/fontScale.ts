import type { StyleProp, TextStyle } from 'react-native'

/** Phones enlarge text by themselves, by the system's font-size setting. */
export function withFontScale(style: StyleProp<TextStyle>, _maxMultiplier: number | null | undefined) {
  return style
}
