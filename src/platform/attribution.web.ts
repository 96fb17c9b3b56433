/*
 * Does nothing in browsers; `getDeviceId` resolves with null.
 */
import type { attribution as native } from './attribution'

/** Nobody installs a page. */
export const attribution: typeof native = {
  start: async () => {},
  getDeviceId: async () => null,
  setCustomerId: () => {},
  logEvent: async () => {},
}
