import type { ViewStyle } from 'react-native'

/**
 * A screen that slides up over the whole window. It is no native modal: iOS shows those above the app's root view, and
 * so above toasts, sheets and everything else that is rendered beside the navigator.
 */
export function modalScreen(contentStyle: ViewStyle) {
  return { presentation: 'card', animation: 'slide_from_bottom', gestureEnabled: false, contentStyle } as const
}
