import type { ViewStyle } from 'react-native'

/**
 * Options for a screen that slides up over the whole window. It is not a native modal, because iOS shows those in front
 * of toasts, sheets and everything else that is rendered beside the navigator.
 */
export function modalScreen(contentStyle: ViewStyle) {
  return { presentation: 'card', animation: 'slide_from_bottom', gestureEnabled: false, contentStyle } as const
}
