import type { ReactNode } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated'
import { progressIn, type Window } from './enterMotion'

type Props = {
  progress: SharedValue<number>
  /** The part of the progress in which the content fades in. */
  during: Window
  /** The part in which it rises, if another. */
  riseDuring?: Window
  /** How far below its place it starts. */
  from: number
  style?: StyleProp<ViewStyle>
  pointerEvents?: 'none' | 'box-none'
  children: ReactNode
}

export function RiseIn({ progress, during, riseDuring = during, from, style, pointerEvents, children }: Props) {
  const motion = useAnimatedStyle(() => ({
    opacity: progressIn(progress.get(), during),
    transform: [{ translateY: (1 - progressIn(progress.get(), riseDuring)) * from }],
  }))
  return (
    <Animated.View pointerEvents={pointerEvents} style={[style, motion]}>
      {children}
    </Animated.View>
  )
}
