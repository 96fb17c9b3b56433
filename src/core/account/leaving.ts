import { removeDevicePushToken } from '../api/notifications'
import { withTimeout } from '../waiting'
import { signOutWithoutRedirect } from './session'
import { useAuth } from './useAuth'

const SERVER_WAIT_MS = 4000

let isLeaving = false

/**
 * Signs out or deletes an account with `leave`. Does nothing if that is already running, for example after a second
 * tap.
 */
export async function leaveOnce(leave: () => Promise<void>) {
  if (isLeaving) return
  isLeaving = true
  await leave().finally(() => {
    isLeaving = false
  })
}

/**
 * Stops reminders on this device. Rejects if the server takes longer than `SERVER_WAIT_MS`, so that the learner can
 * leave anyway.
 */
export const stopDeviceReminders = (userId: string) =>
  withTimeout(removeDevicePushToken(userId), SERVER_WAIT_MS, 'The server did not answer')

/** Shows the learner as signed out at once, even if ending the session takes longer. */
export function signOutDeletedAccount() {
  // With null, `checkUserStatus` would take the learner for someone in the onboarding, and keep the feature flags.
  useAuth.setState({ user: undefined })
  signOutWithoutRedirect()
}
