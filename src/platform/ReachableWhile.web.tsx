import type { ViewStyle } from 'react-native'
import Animated, { useAnimatedStyle } from 'react-native-reanimated'
import type { ReachableProps } from './ReachableWhile'

/** Invisible to a browser means out of reach for fingers, the Tab key and screen readers; scrolled places are kept. */
export function ReachableWhile({ shown, style, children }: ReachableProps) {
  const reach = useAnimatedStyle(() => ({ visibility: shown.get() ? 'inherit' : 'hidden' }) as ViewStyle)
  return (
    <Animated.View pointerEvents="box-none" style={[style, reach]}>
      {children}
    </Animated.View>
  )
}
