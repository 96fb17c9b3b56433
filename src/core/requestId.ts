/** Ties the answer of the tutor to the message that asked for it. */
export function generateRequestId() {
  return `req_${Date.now()}_${Math.random().toString(36).slice(2, 6)}`
}
