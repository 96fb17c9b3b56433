import type { ViewStyle } from 'react-native'

/**
 * A style for views with several gestures. When one gesture is disabled, the gesture library lets the browser handle
 * touches on the view again, and a drag would scroll. Phones ignore this style.
 */
export const dragAreaStyle = { touchAction: 'none' } as ViewStyle
