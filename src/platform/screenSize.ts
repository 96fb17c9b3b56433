import { Dimensions, Platform } from 'react-native'

/**
 * The device's full screen in points. In the browser "screen" is the whole monitor, even inside
 * the phone-sized frame of the start page, so there the window stands for it.
 */
export function screenSize() {
  const { width, height } = Dimensions.get(Platform.OS === 'web' ? 'window' : 'screen')
  return { width, height }
}
