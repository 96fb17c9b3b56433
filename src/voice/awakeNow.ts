/**
 * Longer gaps between two calls mean that the device was asleep: during a talk, `useDurationReports` calls
 * `awakeNow` every 15 s.
 */
const LONGEST_GAP_MS = 120_000

let lastCallAt = Date.now()
let sleptMs = 0

/** Returns a time in ms for measuring talks. Unlike `Date.now()`, it does not advance while the device sleeps. */
export function awakeNow() {
  const now = Date.now()
  if (now > lastCallAt + LONGEST_GAP_MS) sleptMs += now - lastCallAt
  lastCallAt = now
  return now - sleptMs
}
