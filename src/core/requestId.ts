/** Returns a unique id for a message to the tutor or for a practice that is stored until it is sent. */
export function generateRequestId() {
  return `req_${Date.now()}_${Math.random().toString(36).slice(2, 6)}`
}
