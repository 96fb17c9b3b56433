import { useLayoutEffect } from 'react'
import { Dimensions, Platform } from 'react-native'
import { useSafeAreaFrame } from 'react-native-safe-area-context'

/**
 * Keeps `useWindowDimensions` correct when an iPad is turned or the window is resized. On iOS, React Native looks for
 * the window to observe before the window exists, and then misses these changes (`RCTDeviceInfo.mm`). Remove this when
 * React Native observes the window.
 */
export function useActualWindowSize() {
  const { width, height } = useSafeAreaFrame()
  useLayoutEffect(() => {
    const window = Dimensions.get('window')
    const isCorrect = window.width === width && window.height === height
    if (Platform.OS !== 'ios' || isCorrect) return
    Dimensions.set({ window: { ...window, width, height }, screen: Dimensions.get('screen') })
  }, [width, height])
}
