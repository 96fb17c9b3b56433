import type { Session } from '@supabase/supabase-js'
import { supabase } from '../backend'
import { captureError } from '../report'
import { showError } from '../stores/showError'
import { startForegroundTimer, tryAgainLater, wait } from '../waiting'
import { useAuth } from './useAuth'

type MaybeSession = Session | null | undefined

/**
 * Returns true if another learner has signed in since, or if the anonymous user of `session` has linked an identity.
 */
export function isSessionOutdated(session: MaybeSession) {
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

/** Returns the signed-in learner's session. Throws if there is none, or if `session` is no longer the current one. */
export function requireSession(session = useAuth.getState().session) {
  if (!session || session.user.is_anonymous || isSessionOutdated(session)) throw new Error('The session has ended')
  return session
}

/**
 * Closing or reloading a page also makes its requests fail. Wait this long before a failure is reported: if the page
 * is really closing, the next start creates the account.
 */
const PAGE_CLOSING_MS = 500

/** Shows that the account of this session could not be created, and signs out, so that the learner can try again. */
export async function abandonSignUp(session: MaybeSession, error: unknown) {
  captureError('[createUser] Failed to create user', error)
  await wait(PAGE_CLOSING_MS)
  if (isSessionOutdated(session)) return
  showError('error.auth.creation')
  if (!session?.user.is_anonymous) await supabase.auth.signOut({ scope: 'local' })
}

const LONGEST_OUTAGE_MS = 45_000

/** Repeats `read` while the server can't be reached. Throws the last error after `LONGEST_OUTAGE_MS`. */
export async function retryDuringOutage<Result>(read: () => Promise<Result>) {
  let isTimeUp = false
  const stopTimer = startForegroundTimer(() => {
    isTimeUp = true
  }, LONGEST_OUTAGE_MS)
  try {
    for (let failures = 1; ; failures++) {
      try {
        return await read()
      } catch (error) {
        if (isTimeUp || !useAuth.getState().session) throw error
      }
      await new Promise<void>((resolve) => tryAgainLater(failures, resolve))
    }
  } finally {
    stopTimer()
  }
}

/** Counts the failure, so that `AuthController` repeats the check. Shows an error after the first failure. */
export function reportConnectionProblem() {
  const { failedChecks, authInitialized } = useAuth.getState()
  useAuth.setState({ failedChecks: failedChecks + 1 })
  // While the app starts, no screen can show an error: `StartProblem` is shown instead.
  if (authInitialized && failedChecks === 0) showError('error.network.connection')
}
