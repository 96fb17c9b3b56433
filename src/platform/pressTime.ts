let pressedAt: number | undefined

/**
 * Call this for each event that starts or completes a press, before the app handles it. `timeStamp` is the event's own
 * time in ms, which is right even if a busy app handles the event late. Each platform counts it from another
 * moment, so it can only be compared with other time stamps.
 */
export function notePress(timeStamp: number) {
  pressedAt = timeStamp
}

/**
 * Returns the time stamp of the press that the app is handling. The events of gestures and buttons have no such time,
 * or only on some platforms. Returns undefined if the press came from a screen reader.
 */
export function takePressTime() {
  const timeStamp = pressedAt
  pressedAt = undefined // the next press may come from a screen reader
  return timeStamp
}
