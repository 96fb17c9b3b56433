import type { ReactNode } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import Animated, { type AnimatedStyle, type SharedValue, useAnimatedProps } from 'react-native-reanimated'

export type ReachableProps = {
  shown: SharedValue<boolean>
  style?: StyleProp<AnimatedStyle<ViewStyle>>
  children: ReactNode
}

/**
 * While `shown` is false, touches and screen readers can't reach the children. A change causes no render. The view
 * itself takes no touches.
 */
export function ReachableWhile({ shown, ...props }: ReachableProps) {
  const reachProps = useAnimatedProps(() => {
    return {
      pointerEvents: shown.get() ? ('box-none' as const) : ('none' as const),
      accessibilityElementsHidden: !shown.get(),
      importantForAccessibility: shown.get() ? ('auto' as const) : ('no-hide-descendants' as const),
    }
  })
  return <Animated.View collapsable={false} animatedProps={reachProps} {...props} />
}
