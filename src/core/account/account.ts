import type { Session } from '@supabase/supabase-js'
import { supabase } from '../backend'
import { showError } from '../stores/showError'
import { useAuth } from './useAuth'

/**
 * Returns true if another learner has signed in since, or if the anonymous user of `session` has linked an identity.
 */
export function isSessionOutdated(session: Session | null) {
  const current = useAuth.getState().session
  return session?.user.id !== current?.user.id || session?.user.is_anonymous !== current?.user.is_anonymous
}

/**
 * Only ends the session. The client reports this to `AuthController`, which starts the check that removes the
 * learner's data.
 */
export function signOutWithoutRedirect() {
  void supabase.auth.signOut({ scope: 'local' })
}

/**
 * Handles a session that has no account. During a sign-in, the app then asks for a language (see
 * `signedInNoAccount`). Otherwise it signs out, so that the learner starts from the beginning.
 */
export function continueWithoutAccount() {
  if (useAuth.getState().authFlow === 'sign_in') useAuth.setState({ signedInNoAccount: true, failedChecks: 0 })
  else signOutWithoutRedirect()
}

/** Counts the failure, so that `AuthController` repeats the check. Shows an error after the first failure. */
export function reportConnectionProblem() {
  const { failedChecks, authInitialized } = useAuth.getState()
  useAuth.setState({ failedChecks: failedChecks + 1 })
  // While the app starts, no screen can show an error: `StartProblem` is shown instead.
  if (authInitialized && failedChecks === 0) showError('error.network.connection')
}
