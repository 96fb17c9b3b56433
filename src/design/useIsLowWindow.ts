import { useWindowDimensions } from 'react-native'
import { TEXT_SCALE } from './type'

/**
 * The distances of the design need more height than this, and large texts even more: on a lower phone, things that don't
 * scroll move together.
 */
const LOW_WINDOW = 350 + 350 * TEXT_SCALE

export const useIsLowWindow = () => useWindowDimensions().height < LOW_WINDOW
