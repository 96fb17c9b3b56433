import type { Session } from '@supabase/supabase-js'
import { supabase } from '../backend'
import { showError } from '../stores/showError'
import { useAuth } from './useAuth'

/** Somebody else has come since, or the same person has got an identity. */
export function isOutdated(session: Session | null) {
  const held = useAuth.getState().session
  return session?.user.id !== held?.user.id || session?.user.is_anonymous !== held?.user.is_anonymous
}

/** The rest follows when the backend client announces the signed-out state. */
export function signOutWithoutRedirect() {
  void supabase.auth.signOut({ scope: 'local' })
}

/** Whoever has signed in is asked for a language; anybody else begins anew. */
export function goOnWithoutAccount() {
  if (useAuth.getState().authFlow === 'sign_in') useAuth.setState({ signedInNoAccount: true, failedChecks: 0 })
  else signOutWithoutRedirect()
}

/** The check is repeated; meanwhile the learner is told. */
export function reportConnectionProblem() {
  const { failedChecks, authInitialized } = useAuth.getState()
  useAuth.setState({ failedChecks: failedChecks + 1 })
  // At a cold start there is no screen yet to show a message on: ConnectionProblem stands in for it.
  if (authInitialized && failedChecks === 0) showError('error.network.connection')
}
