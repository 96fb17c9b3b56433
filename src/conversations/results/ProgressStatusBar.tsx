import type { ComponentProps } from 'react'
import type { SharedValue } from 'react-native-reanimated'
import { useIsPast } from '@/design/motion/useIsPast'
import { StatusBar } from '@/platform/screens/StatusBar'

type StatusBarStyle = ComponentProps<typeof StatusBar>['style']

type Props = {
  /** Progress from one background to the next, from 0 to 1. */
  progress: SharedValue<number>
  before: StatusBarStyle
  after: StatusBarStyle
}

/** Changes the style of the status bar when `progress` passes 0.5. */
export function ProgressStatusBar({ progress, before, after }: Props) {
  return <StatusBar style={useIsPast(progress, 0.5) ? after : before} />
}
