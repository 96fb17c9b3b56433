import { useEffect } from 'react'
import { useSharedValue, type WithTimingConfig, withTiming } from 'react-native-reanimated'

/** Runs to 1 while `on`, and back to 0 while not. `startsOn` false lets what is on from the first come in as well. */
export function useSwitchProgress(on: boolean, timing: WithTimingConfig, startsOn = on) {
  const progress = useSharedValue(startsOn ? 1 : 0)
  useEffect(() => {
    progress.set(withTiming(on ? 1 : 0, timing))
  }, [progress, on, timing])
  return progress
}
