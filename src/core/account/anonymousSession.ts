import { isAuthApiError, isAuthSessionMissingError } from '@supabase/supabase-js'
import { endSession, supabase } from '../backend'
import { captureError } from '../report'
import { singleFlight } from '../waiting'

/** Returns true if the identity to be linked, or its email address, already belongs to another account. */
export const isIdentityAlreadyLinked = (error: unknown) =>
  isAuthApiError(error) && (error.code === 'identity_already_exists' || error.code === 'email_exists')

/** Returns true if the auth server no longer knows the user of the stored session. */
export const isStaleSupabaseAnonAuthSession = (error: unknown) =>
  isAuthSessionMissingError(error) || (isAuthApiError(error) && error.status === 403)

/** Signs in anonymously, unless there is a valid session. */
export const ensureAnonSession = singleFlight(openSession)

async function openSession() {
  const { data: stored } = await supabase.auth.getSession()
  if (stored.session) {
    const { data, error } = await supabase.auth.getUser()
    if (data.user && !error) return
    if (!isStaleSupabaseAnonAuthSession(error)) {
      captureError('[AuthContext] ensureAnonSession getUser failed', error)
      throw error
    }
    await endSession()
  }
  const { error } = await supabase.auth.signInAnonymously()
  if (!error) return
  captureError('[AuthContext] signInAnonymously failed', error)
  throw error
}
