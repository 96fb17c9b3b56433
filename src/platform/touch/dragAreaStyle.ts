import { StyleSheet, type ViewStyle } from 'react-native'

/**
 * A style for views with several gestures. When one gesture is disabled, the gesture library lets the browser handle
 * touches on the view again, and a drag would scroll. Phones ignore this style.
 * It has no effect on an `Animated.View` directly in a `GestureDetector`: such a view has only inline styles, and the
 * library clears this one. Use it for a child that fills the view.
 */
export const { dragAreaStyle } = StyleSheet.create({ dragAreaStyle: { touchAction: 'none' } as ViewStyle })
