import { randomBytes } from 'node:crypto'

/** Creates a LiveKit id. Its prefix marks it as the id of a participant, a track or a room. */
export function createSid(kind: 'PA' | 'TR' | 'RM') {
  return `${kind}_${randomBytes(9).toString('base64url')}`
}
