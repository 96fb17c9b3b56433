import { attribution } from '@/platform/services/attribution'
import { withTimeout } from '../waiting'

const DEVICE_ID_TIMEOUT_MS = 2000

/** Returns AppsFlyer's id for this device, or null if there is none within `DEVICE_ID_TIMEOUT_MS`. */
export async function getAppsFlyerUid(): Promise<string | null> {
  const id = await withTimeout(attribution.getDeviceId(), DEVICE_ID_TIMEOUT_MS, 'No answer').catch(() => null)
  return id || null
}

/** Does nothing: Android has no tracking permission, and the iOS app does not ask for it. */
export async function requestTrackingPermissions() {}
