import { useWindowDimensions } from 'react-native'
import { useTextScale } from './type'

/**
 * The distances of the design need more height than this, and large texts even more: on a lower phone, things that don't
 * scroll move together.
 */
const LOW_WINDOW = { fixed: 350, texts: 350 }

/** Here not even that is enough: texts grow smaller. */
const VERY_LOW_WINDOW = 570

/** Here two large words don't fit beside each other. */
export const NARROW_WINDOW = 400

export const useIsNarrowWindow = () => useWindowDimensions().width < NARROW_WINDOW

export const useIsVeryLowWindow = () => useWindowDimensions().height < VERY_LOW_WINDOW * useTextScale()

export const useIsLowWindow = () => useWindowDimensions().height < LOW_WINDOW.fixed + LOW_WINDOW.texts * useTextScale()
