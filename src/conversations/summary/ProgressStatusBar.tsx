import { StatusBar } from 'expo-status-bar'
import { useState } from 'react'
import { type SharedValue, useAnimatedReaction } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'

/** Dark icons on the cream sheet, light ones once the dark background shows. */
export function ProgressStatusBar({ exit }: { exit: SharedValue<number> }) {
  const [light, setLight] = useState(false)
  useAnimatedReaction(
    () => exit.get() >= 0.5,
    (isDark, before) => {
      if (isDark !== (before ?? false)) scheduleOnRN(setLight, isDark)
    },
  )
  return <StatusBar style={light ? 'light' : 'dark'} />
}
