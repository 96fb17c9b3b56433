import type { attribution as native } from './attribution'

/** There is no installation in a browser. */
export const attribution: typeof native = {
  start: async () => {},
  getDeviceId: async () => null,
  setCustomerId: () => {},
  logEvent: async () => {},
}
