import { useWindowDimensions } from 'react-native'
import { useTextScale } from '../type'

/**
 * Below this height, screens that don't scroll use smaller distances. The part for `texts` grows with the text size.
 */
const LOW_WINDOW = { fixed: 350, texts: 350 }

/** Below this height, smaller distances are not enough, so texts get smaller too. */
const VERY_LOW_WINDOW = 570

/** Below this width, two large words don't fit next to each other. */
export const NARROW_WINDOW = 400

export const useIsNarrowWindow = () => useWindowDimensions().width < NARROW_WINDOW

export const useIsVeryLowWindow = () => useWindowDimensions().height < VERY_LOW_WINDOW * useTextScale()

export const useIsLowWindow = () => useWindowDimensions().height < LOW_WINDOW.fixed + LOW_WINDOW.texts * useTextScale()
