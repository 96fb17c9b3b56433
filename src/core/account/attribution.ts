import { attribution } from '@/platform/attribution'
import { withTimeout } from '../waiting'

const ANSWER_TIME = 2000

/** The id under which the attribution service knows this device, or null if it does not say so in time. */
export async function getAppsFlyerUid(): Promise<string | null> {
  const id = await withTimeout(attribution.getDeviceId(), ANSWER_TIME, 'No answer').catch(() => null)
  return id || null
}

/** The Android build has no tracking permission to ask for. */
export async function requestTrackingPermissions() {}
