/** Taps that follow each other this soon, in ms, and this near, in points, belong together. */
const DOUBLE_TAP_MS = 350
const DOUBLE_TAP_DISTANCE = 24

/** `timeStamp` is the event's own time in ms. It is right even if a busy app handles the event late. */
type Tap = { timeStamp: number; x: number; y: number }

let latestTap: Tap | undefined
let lastPress: Tap | undefined

/** Call this for each tap, before the app handles it, and with undefined for keys. */
export function noteTap(tap: Tap | undefined) {
  latestTap = tap
}

/**
 * Returns true if the press that the app is handling is the second tap of a double tap, or a further quick tap. Ignore
 * it: after the first tap, another button may be under the finger, or the same one may have another purpose.
 */
export function isSecondTap() {
  const tap = latestTap
  const last = lastPress
  latestTap = undefined // the next press may come from a screen reader, which presses only once
  if (!tap) return false
  lastPress = tap
  return (
    !!last &&
    tap.timeStamp < last.timeStamp + DOUBLE_TAP_MS &&
    Math.hypot(tap.x - last.x, tap.y - last.y) < DOUBLE_TAP_DISTANCE
  )
}
