import { useCompetingGestures, useLongPressGesture } from 'react-native-gesture-handler'
import type { StageGesture } from './turnHandles'

const MINIMUM_HOLD_MS = 150

type Options = {
  /** Push-to-talk is switched on. */
  enabled: boolean
  listening: boolean
  blocked: boolean
  /** What the surface does otherwise: a tap or a swipe. */
  openGesture: StageGesture
  onStart: () => void
  onEnd: () => void
}

/** Adds hold-to-speak to a surface that already takes a tap and a swipe. */
export function usePushToTalkSurface({ enabled, listening, blocked, openGesture, onStart, onEnd }: Options) {
  const pushToTalkGestureEnabled = enabled && listening && !blocked
  const pushToTalkGesture = usePushToTalkGesture(pushToTalkGestureEnabled, onStart, onEnd)
  return {
    pushToTalkGestureEnabled,
    pushToTalkGesture,
    // Always both: in a browser a gesture that joins others later is never heard.
    turnOpenGesture: useCompetingGestures(openGesture, pushToTalkGesture),
  }
}

/** `onEnd` follows every touch, also one that was too short for `onStart`. */
function usePushToTalkGesture(enabled: boolean, onStart: () => void, onEnd: () => void) {
  return useLongPressGesture({
    disableReanimated: true,
    enabled,
    minDuration: MINIMUM_HOLD_MS,
    maxDistance: 9999,
    shouldCancelWhenOutside: false,
    onActivate: onStart,
    onFinalize: onEnd,
  })
}
