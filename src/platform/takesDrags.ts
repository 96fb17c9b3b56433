import type { ViewStyle } from 'react-native'

/**
 * For a view with several gestures. Whenever one of them is off, the gesture library gives the view's touches back to the
 * browser, which takes a drag for scrolling. Phones know no such style.
 */
export const takesDrags = { touchAction: 'none' } as ViewStyle
