import { StatusBar, type StatusBarStyle } from 'expo-status-bar'
import { useState } from 'react'
import { type SharedValue, useAnimatedReaction } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'

type Props = {
  /** From 0 to 1: one background takes the place of another. */
  progress: SharedValue<number>
  before: StatusBarStyle
  after: StatusBarStyle
}

/** Turns over where the backgrounds are half exchanged. */
export function ProgressStatusBar({ progress, before, after }: Props) {
  const [turned, setTurned] = useState(false)
  useAnimatedReaction(
    () => progress.get() >= 0.5,
    (isPast, wasPast) => {
      if (isPast !== (wasPast ?? false)) scheduleOnRN(setTurned, isPast)
    },
  )
  return <StatusBar style={turned ? after : before} />
}
