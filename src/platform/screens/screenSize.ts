import { Dimensions, Platform } from 'react-native'

/**
 * Returns the size of the device's full screen in points. In browsers it returns the size of the window, because
 * there "screen" is the whole monitor.
 */
export function screenSize() {
  const { width, height } = Dimensions.get(Platform.OS === 'web' ? 'window' : 'screen')
  return { width, height }
}
