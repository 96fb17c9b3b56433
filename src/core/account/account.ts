import type { Session } from '@supabase/supabase-js'
import { create } from 'zustand'
import { supabase } from '../backend'
import { showAccountError } from './accountError'
import type { Account } from './useAuth'

/** The account state behind `useAuth`. Screens read it there; the account's own steps read the newest state here. */
export const useAccount = create<Account & { failedChecks: number }>()(() => ({
  session: undefined,
  user: undefined,
  authFlow: 'default',
  authInitialized: false,
  signedInNoAccount: false,
  /** How often in a row the learner's record could not be read. */
  failedChecks: 0,
}))

/** Somebody else has come since, or the same person has got an identity. */
export function isOutdated(session: Session | null) {
  const held = useAccount.getState().session
  return session?.user.id !== held?.user.id || session?.user.is_anonymous !== held?.user.is_anonymous
}

/** The rest follows when the backend client announces the signed-out state. */
export function signOutWithoutRedirect() {
  void supabase.auth.signOut({ scope: 'local' })
}

/** The check is repeated; meanwhile the learner is told. */
export function reportConnectionProblem() {
  const { failedChecks, authInitialized } = useAccount.getState()
  useAccount.setState({ failedChecks: failedChecks + 1 })
  // At a cold start there is no screen yet to show a message on: ConnectionProblem stands in for it.
  if (authInitialized && failedChecks === 0) showAccountError('error.network.connection')
}
