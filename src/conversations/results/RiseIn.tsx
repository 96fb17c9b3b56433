import type { ReactNode } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import { type SharedValue, useAnimatedStyle, useDerivedValue } from 'react-native-reanimated'
import { ReachableWhile } from '@/platform/ReachableWhile'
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
  children: ReactNode
}

export function RiseIn({ progress, during, riseDuring = during, from, style, children }: Props) {
  const motion = useAnimatedStyle(() => ({
    opacity: progressIn(progress.get(), during),
    transform: [{ translateY: (1 - progressIn(progress.get(), riseDuring)) * from }],
  }))
  const shown = useDerivedValue(() => progressIn(progress.get(), during) > 0)
  return (
    <ReachableWhile shown={shown} style={[style, motion]}>
      {children}
    </ReachableWhile>
  )
}
