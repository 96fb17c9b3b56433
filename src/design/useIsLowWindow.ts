import { useWindowDimensions } from 'react-native'

/** The distances of the design need more height than this: on a lower phone, things that don't scroll move together. */
const LOW_WINDOW = 700

export const useIsLowWindow = () => useWindowDimensions().height < LOW_WINDOW
