import { removeDevicePushToken } from '../api/notifications'
import * as api from '../api/user'
import { endSession, prepareSignOut } from '../backend'
import { captureError, captureWarning } from '../report'
import { showError } from '../stores/showError'
import { withLoadingOverlay } from '../stores/useModalLoadingStore'
import { withTimeout } from '../waiting'
import { getLearnerId } from './useAuth'

const SERVER_WAIT_MS = 4000

/** Signs out. `leaveScreens` closes the screens that need an account. */
export async function signOut(leaveScreens: () => unknown) {
  await prepareSignOut()
  await Promise.all([stopDeviceReminders(), leaveScreens()])
  await endSession()
}

/** On a slow server, the learner can leave without this. */
async function stopDeviceReminders() {
  const learner = getLearnerId()
  if (!learner) return
  await withTimeout(removeDevicePushToken(learner), SERVER_WAIT_MS, 'The server did not answer').catch((error) =>
    captureWarning('[signOut] Failed to remove device push token', error),
  )
}

/**
 * Deletes the account and signs out. After a failure, shows an error and returns false: the learner stays where they
 * are.
 */
export async function deleteAccount(leaveScreens: () => unknown) {
  try {
    await withLoadingOverlay(api.deleteAccount)
  } catch (error) {
    captureError('[deleteUser] Failed to delete account', error)
    showError('settings.account.delete.error')
    return false
  }
  await leaveScreens()
  await endSession()
  return true
}
