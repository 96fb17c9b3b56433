import { attribution } from '@/platform/attribution'

const ANSWER_TIME = 2000

/** The id under which the attribution service knows this device, or null if it does not say so in time. */
export function getAppsFlyerUid(): Promise<string | null> {
  return new Promise((resolve) => {
    const timer = setTimeout(resolve, ANSWER_TIME, null)
    attribution
      .getDeviceId()
      .catch(() => null)
      .then((id) => {
        clearTimeout(timer)
        resolve(id || null)
      })
  })
}

/** The Android build has no tracking permission to ask for. */
export async function requestTrackingPermissions() {}
