import { randomBytes } from 'node:crypto'

/** The client tells participants, tracks and rooms apart by the beginning of their ids. */
export function createSid(kind: 'PA' | 'TR' | 'RM') {
  return `${kind}_${randomBytes(9).toString('base64url')}`
}
