import { captureError } from '../report'
import { showError } from '../stores/showError'
import { waitUntilFound } from '../waiting'
import { checkUserStatus } from './checkUserStatus'
import { type GoogleCredential, openGoogleSession, withoutAccountChecks } from './signInWithGoogle'
import { keepAnswersForRetry, storeSignUp } from './unfinishedSignUp'
import { hasGoogleSession, useAuth } from './useAuth'

/**
 * Signs up a learner who has completed the onboarding, and opens the account. `credential` is null if they have signed
 * in before, but have no account yet. Returns false after a failure: the learner has seen an error, is signed out, and
 * can try again.
 */
export async function signUpWithGoogle(credential: GoogleCredential | null) {
  try {
    await withoutAccountChecks(async () => {
      if (credential) await openGoogleSession(credential)
      await storeSignUp({ isRequested: true })
    })
  } catch (error) {
    captureError('[signUp] Failed to open a session', error)
    showError('error.auth.creation')
    await keepAnswersForRetry()
    return false
  }
  // This creates the account. Without a connection, `AuthController` repeats it.
  await checkUserStatus()
  await waitUntilFound(() => useAuth.getState().user || !hasGoogleSession(), useAuth.subscribe)
  return hasGoogleSession()
}
