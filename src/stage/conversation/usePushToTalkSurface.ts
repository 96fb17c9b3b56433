import { useCompetingGestures, useLongPressGesture } from 'react-native-gesture-handler'
import type { StageGesture } from './BrimoConversationFooter'

const MINIMUM_HOLD_MS = 150

type Options = {
  /** This conversation uses push-to-talk. */
  enabled: boolean
  listening: boolean
  blocked: boolean
  /** Handles the taps and swipes on the same surface. */
  tapGesture: StageGesture
  onStart: () => void
  onEnd: () => void
}

/** Adds push-to-talk to a surface that also handles taps and swipes. */
export function usePushToTalkSurface({ enabled, listening, blocked, tapGesture, onStart, onEnd }: Options) {
  const pushToTalkGestureEnabled = enabled && listening && !blocked
  const pushToTalkGesture = usePushToTalkGesture(pushToTalkGestureEnabled, onStart, onEnd)
  return {
    pushToTalkGestureEnabled,
    pushToTalkGesture,
    // Always combine both gestures. In browsers, a gesture that is added later has no effect.
    combinedGesture: useCompetingGestures(tapGesture, pushToTalkGesture),
  }
}

/** `onEnd` is called after every touch, even if it was too short for `onStart`. */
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
