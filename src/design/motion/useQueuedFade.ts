import { useEffect } from 'react'
import { useSharedValue, withDelay, withTiming } from 'react-native-reanimated'

const FADE_MS = 180
const MAX_DELAY_MS = 300

/** When the next word may appear. All subtitles share this time, because only one list of them is visible. */
let nextStart = 0

/**
 * Fades a word of the subtitles in, after the words before it. Returns its opacity. The next word appears at least
 * `pauseMs` later, unless it would have to wait for more than `MAX_DELAY_MS`.
 */
export function useQueuedFade(pauseMs: number) {
  const opacity = useSharedValue(0)
  useEffect(() => {
    const now = Date.now()
    const start = Math.min(Math.max(now, nextStart), now + MAX_DELAY_MS)
    nextStart = start + pauseMs
    opacity.set(withDelay(start - now, withTiming(1, { duration: FADE_MS })))
  }, [opacity, pauseMs])
  return opacity
}
