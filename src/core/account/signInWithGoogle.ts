import { endSession, supabase } from '../backend'
import { withSlowNotice } from '../stores/withSlowNotice'
import { loadAccount } from './loadAccount'
import { isSessionOutdated, requireSession } from './session'
import { withoutAccountChecks } from './withoutAccountChecks'

/** Proves which Google account the learner has chosen. */
export type GoogleCredential = { provider: 'google'; token: string }

const SLOW_NOTICE_MS = 6000

/**
 * Signs in a learner who says that they have an account, and loads it. Call `showAccount` next. Returns null if there
 * is no account: the learner then stays signed in, and `signUpWithGoogle` can create one.
 */
export const signInWithGoogle = (credential: GoogleCredential) =>
  withoutAccountChecks(() =>
    withSlowNotice('error.network.slow.title', SLOW_NOTICE_MS, async () => {
      await openGoogleSession(credential)
      return loadExistingAccount()
    }),
  )

export async function openGoogleSession(credential: GoogleCredential) {
  const { error } = await supabase.auth.signInWithIdToken(credential)
  if (error) throw error
}

async function loadExistingAccount() {
  const session = requireSession()
  try {
    return await loadAccount()
  } catch (error) {
    // Otherwise, a later check of this session could open the home while the learner is talking with the tutor.
    if (!isSessionOutdated(session)) await endSession()
    throw error
  }
}
