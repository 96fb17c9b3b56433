import type { ReactNode } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import { type SharedValue, useAnimatedStyle, useDerivedValue } from 'react-native-reanimated'
import { ReachableWhile } from '@/platform/focus/ReachableWhile'
import { type ProgressWindow, progressIn } from './enterMotion'

type Props = {
  progress: SharedValue<number>
  /** Range of `progress` in which the content fades in. */
  fadeWindow: ProgressWindow
  /** Range in which the content moves up. Default: `fadeWindow`. */
  riseWindow?: ProgressWindow
  /** Distance in points from which the content moves up. */
  distance: number
  style?: StyleProp<ViewStyle>
  children: ReactNode
}

export function RiseIn({ progress, fadeWindow, riseWindow = fadeWindow, distance, style, children }: Props) {
  const riseStyle = useAnimatedStyle(() => ({
    opacity: progressIn(progress.get(), fadeWindow),
    transform: [{ translateY: (1 - progressIn(progress.get(), riseWindow)) * distance }],
  }))
  const shown = useDerivedValue(() => progressIn(progress.get(), fadeWindow) > 0)
  return (
    <ReachableWhile shown={shown} style={[style, riseStyle]}>
      {children}
    </ReachableWhile>
  )
}
