import type { Session } from '@supabase/supabase-js'
import { supabase } from '../backend'
import { captureWarning } from '../report'
import { showError } from '../stores/showError'
import { tryAgainLater } from '../waiting'
import { useAuth } from './useAuth'

/**
 * Returns true if another learner has signed in since, or if the anonymous user of `session` has linked an identity.
 */
export function isSessionOutdated(session: Session | null) {
  const current = useAuth.getState().session
  return session?.user.id !== current?.user.id || session?.user.is_anonymous !== current?.user.is_anonymous
}

/** Returns the signed-in learner's session. Throws if there is none, or if `session` is no longer the current one. */
export function requireSession(session = useAuth.getState().session) {
  if (!session || session.user.is_anonymous || isSessionOutdated(session)) throw new Error('The session has ended')
  return session
}

/**
 * Only ends the session. The client reports this to `AuthController`, which starts the check that removes the
 * learner's data.
 */
export function signOutWithoutRedirect() {
  void supabase.auth.signOut({ scope: 'local' })
}

/**
 * Runs a sign-in or a sign-up, which loads the account itself. Until it has ended, `checkUserStatus` ignores the new
 * session.
 */
export async function withoutAccountChecks<Result>(work: () => Promise<Result>) {
  useAuth.setState({ isSigningIn: true, failedChecks: 0 })
  try {
    return await work()
  } finally {
    useAuth.setState({ isSigningIn: false })
  }
}

/**
 * Repeats `work` for the signed-in learner until it succeeds, because the connection may return. Throws the error if
 * `isFinal` returns true for it, or if the session has ended.
 */
export async function repeatUntilDone<Result>(
  work: () => Promise<Result>,
  isFinal: (error: unknown, failures: number) => boolean = () => false,
) {
  const session = requireSession()
  for (let failures = 1; ; failures++) {
    try {
      return await work()
    } catch (error) {
      if (isSessionOutdated(session) || isFinal(error, failures)) throw error
      if (failures === 1) captureWarning('[account] Will try again', error)
    }
    await new Promise<void>((resolve) => tryAgainLater(failures, resolve))
  }
}

/** Counts the failure, so that `AuthController` repeats the check. Shows an error after the first failure. */
export function reportConnectionProblem() {
  const { failedChecks, authInitialized } = useAuth.getState()
  useAuth.setState({ failedChecks: failedChecks + 1 })
  // While the app starts, no screen can show an error: `StartProblem` is shown instead.
  if (authInitialized && failedChecks === 0) showError('error.network.connection')
}
