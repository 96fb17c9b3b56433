import type { Session } from '@supabase/supabase-js'
import { createContext, use } from 'react'
import type { User } from '../records/user'

/** Where the learner stands. `undefined` means: not yet known. */
export type Account = {
  session: Session | null | undefined
  /** The learner's record on our server; null for someone without an account. */
  user: User | null | undefined
  /** "sign_in" while a returning learner signs in: no account is created then. */
  authFlow: 'default' | 'sign_in'
  /** A first check of the account has finished; never false again. */
  authInitialized: boolean
  /** Signed in with a provider that has no account with us yet. */
  signedInNoAccount: boolean
}

export interface Auth extends Account {
  setUser: (user: User | null) => void
  setAuthFlow: (authFlow: Account['authFlow']) => void
  /** Shows or hides the loading layer over the whole app. */
  setAuthLoading: (loading: boolean) => void
  /** Brings the account in line with the session: loads, creates or clears the learner. Never fails. */
  checkUserStatus: () => Promise<void>
  /** Signs in anonymously unless there is a usable session. Fails with the backend's error. */
  ensureAnonSession: () => Promise<void>
}

export const AuthContext = createContext({} as Auth)

export const useAuth = () => use(AuthContext)
