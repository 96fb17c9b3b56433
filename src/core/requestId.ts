/** Tells one request from all others: a message to the tutor, or a practice that waits to be sent. */
export function generateRequestId() {
  return `req_${Date.now()}_${Math.random().toString(36).slice(2, 6)}`
}
