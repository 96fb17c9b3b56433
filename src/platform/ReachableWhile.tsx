import type { ReactNode } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import Animated, { type AnimatedStyle, type SharedValue, useAnimatedProps } from 'react-native-reanimated'

export type ReachableProps = {
  shown: SharedValue<boolean>
  style?: StyleProp<AnimatedStyle<ViewStyle>>
  children: ReactNode
}

/** Keeps hands and screen readers off its content while that can't be seen, without a render. Takes no touch itself. */
export function ReachableWhile({ shown, ...props }: ReachableProps) {
  const reach = useAnimatedProps(() => {
    return {
      pointerEvents: shown.get() ? ('box-none' as const) : ('none' as const),
      accessibilityElementsHidden: !shown.get(),
      importantForAccessibility: shown.get() ? ('auto' as const) : ('no-hide-descendants' as const),
    }
  })
  return <Animated.View collapsable={false} animatedProps={reach} {...props} />
}
