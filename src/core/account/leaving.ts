import { removeDevicePushToken } from '../api/notifications'
import { withTimeout } from '../waiting'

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
