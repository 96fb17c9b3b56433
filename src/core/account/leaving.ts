import { removeDevicePushToken } from '../api/notifications'
import { withTimeout } from '../waiting'
import { signOutWithoutRedirect } from './account'
import { useAuth } from './useAuth'

const SERVER_WAIT_MS = 4000

let isLeaving = false

/** Signs out or deletes an account. A second tap finds the first one at work. */
export async function leaveOnce(leave: () => Promise<void>) {
  if (isLeaving) return
  isLeaving = true
  await leave().finally(() => {
    isLeaving = false
  })
}

/** Fails when the server doesn't answer in time: nobody is kept waiting for it. */
export const forgetDevice = (userId: string) =>
  withTimeout(removeDevicePushToken(userId), SERVER_WAIT_MS, 'The server did not answer')

/** There is nobody left to show, even if the session can't end at once. */
export function forgetDeletedAccount() {
  useAuth.setState({ user: null })
  signOutWithoutRedirect()
}
