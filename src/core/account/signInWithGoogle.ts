import { endSession, supabase } from '../backend'
import { isIdentityAlreadyLinked, isStaleSupabaseAnonAuthSession } from './anonymousSession'
import { loadAccount } from './loadAccount'
import { isSessionOutdated, requireSession } from './session'
import { useAuth } from './useAuth'

/** Proves which Google account the learner has chosen. */
export type GoogleCredential = { provider: 'google'; token: string }

/**
 * Signs in a learner who says that they have an account, and loads it. Call `showAccount` next. Returns null if there
 * is no account: the learner then stays signed in, and `signUpWithGoogle` can create one.
 */
export const signInWithGoogle = (credential: GoogleCredential) =>
  withoutAccountChecks(async () => {
    await openGoogleSession(credential)
    const session = requireSession()
    try {
      return await loadAccount()
    } catch (error) {
      // Otherwise, a later check of this session could open the home while the learner is talking with the tutor.
      if (!isSessionOutdated(session)) await endSession()
      throw error
    }
  })

/**
 * Opens a learner's session with `work`. Until that has ended, `checkUserStatus` ignores the new session. If `work`
 * fails, it must sign out before it rejects.
 */
export async function withoutAccountChecks<Result>(work: () => Promise<Result>) {
  // After a sign-out, the check that removes the previous learner may still be running.
  useAuth.setState({ isSigningIn: true, failedChecks: 0, user: null })
  try {
    return await work()
  } finally {
    useAuth.setState({ isSigningIn: false })
  }
}

/**
 * Links the Google account to the anonymous session in which the learner has talked. Signs in with it instead if there
 * is no such session, if it has ended on the server, or if the Google account is already known.
 */
export async function openGoogleSession(credential: GoogleCredential) {
  if (useAuth.getState().session?.user.is_anonymous) {
    const { error } = await supabase.auth.linkIdentity(credential)
    if (!error) return
    if (!isIdentityAlreadyLinked(error) && !isStaleSupabaseAnonAuthSession(error)) throw error
  }
  const { error } = await supabase.auth.signInWithIdToken(credential)
  if (error) throw error
}
