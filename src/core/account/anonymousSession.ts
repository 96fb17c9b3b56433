import { isAuthApiError, isAuthSessionMissingError } from '@supabase/supabase-js'
import { supabase } from '../backend'
import { captureError } from '../report'
import { shared } from '../waiting'

/** The provider identity being linked belongs to another account already. */
export const isIdentityAlreadyLinked = (error: unknown) =>
  isAuthApiError(error) && error.code === 'identity_already_exists'

/** The stored session belongs to someone whom the auth server no longer knows. */
export const isStaleSupabaseAnonAuthSession = (error: unknown) =>
  isAuthSessionMissingError(error) || (isAuthApiError(error) && error.status === 403)

/** Makes sure that there is a usable session. */
export const ensureAnonSession = shared(openSession)

async function openSession() {
  const { data: stored } = await supabase.auth.getSession()
  if (stored.session) {
    const { data, error } = await supabase.auth.getUser()
    if (data.user && !error) return
    if (!isStaleSupabaseAnonAuthSession(error)) {
      captureError('[AuthContext] ensureAnonSession getUser failed', error)
      throw error
    }
    await supabase.auth.signOut({ scope: 'local' })
  }
  const { error } = await supabase.auth.signInAnonymously()
  if (error) {
    captureError('[AuthContext] signInAnonymously failed', error)
    throw error
  }
}
