import type { ReactNode } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import { type SharedValue, useAnimatedStyle, useDerivedValue } from 'react-native-reanimated'
import { ReachableWhile } from '@/platform/ReachableWhile'
import { progressIn, type Window } from './enterMotion'

type Props = {
  progress: SharedValue<number>
  /** Range of `progress` in which the content fades in. */
  during: Window
  /** Range in which the content moves up. Default: `during`. */
  riseDuring?: Window
  /** Distance in points from which the content moves up. */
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
