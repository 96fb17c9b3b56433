/** While a talk runs somebody looks at the clock more often than this (see `createConversationClock`). */
const LONGEST_GAP_MS = 120_000

let lookedAt = Date.now()
let sleptMs = 0

/** `Date.now()` for measuring talks: it stands still while the device sleeps, for nobody talks then. */
export function awakeNow() {
  const now = Date.now()
  if (now > lookedAt + LONGEST_GAP_MS) sleptMs += now - lookedAt
  lookedAt = now
  return now - sleptMs
}
