import { removeDevicePushToken } from '../api/notifications'
import { supabase } from '../backend'
import { tryAgainLater, withTimeout } from '../waiting'
import { getLearnerId, isSignedIn, useAuth } from './useAuth'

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

/** There is nobody left to show, even while the server that is to end the session can't be reached. */
export function forgetDeletedAccount() {
  const learner = getLearnerId()
  useAuth.setState({ user: null })
  async function endSession(failures = 0) {
    const { error } = await supabase.auth.signOut({ scope: 'local' })
    if (!error) return
    tryAgainLater(failures, () => {
      if (isSignedIn(learner)) void endSession(failures + 1)
    })
  }
  void endSession()
}
