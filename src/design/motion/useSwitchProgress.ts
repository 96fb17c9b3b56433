import { useEffect } from 'react'
import { useSharedValue, type WithTimingConfig, withTiming } from 'react-native-reanimated'

/**
 * Returns a shared value that animates to 1 while `on` is true, and to 0 otherwise. `animateOnMount`: also animates from
 * 0 when the component is mounted.
 */
export function useSwitchProgress(on: boolean, timing: WithTimingConfig, { animateOnMount = false } = {}) {
  const progress = useSharedValue(on && !animateOnMount ? 1 : 0)
  useEffect(() => {
    progress.set(withTiming(on ? 1 : 0, timing))
  }, [progress, on, timing])
  return progress
}
