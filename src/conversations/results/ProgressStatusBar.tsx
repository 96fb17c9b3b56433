import type { ComponentProps } from 'react'
import type { SharedValue } from 'react-native-reanimated'
import { useIsPast } from '@/design/useIsPast'
import { StatusBar } from '@/platform/StatusBar'

type StatusBarStyle = ComponentProps<typeof StatusBar>['style']

type Props = {
  /** From 0 to 1: one background takes the place of another. */
  progress: SharedValue<number>
  before: StatusBarStyle
  after: StatusBarStyle
}

/** Turns over where the backgrounds are half exchanged. */
export function ProgressStatusBar({ progress, before, after }: Props) {
  return <StatusBar style={useIsPast(progress, 0.5) ? after : before} />
}
