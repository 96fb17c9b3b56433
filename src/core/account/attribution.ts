import { attribution } from '@/platform/attribution'
import { withTimeout } from '../waiting'

const ANSWER_TIME = 2000

/** Returns AppsFlyer's id for this device, or null if there is none within `ANSWER_TIME`. */
export async function getAppsFlyerUid(): Promise<string | null> {
  const id = await withTimeout(attribution.getDeviceId(), ANSWER_TIME, 'No answer').catch(() => null)
  return id || null
}

/** Does nothing: Android has no tracking permission, and the iOS app does not ask for it. */
export async function requestTrackingPermissions() {}
