import type { ViewStyle } from 'react-native'

/** A screen that slides up over the whole window. */
export function modalScreen(contentStyle: ViewStyle) {
  return { presentation: 'fullScreenModal', animation: 'slide_from_bottom', contentStyle } as const
}
