import type { Session } from '@supabase/supabase-js'
import { create } from 'zustand'
import type { User } from '../records/user'

/** Where the learner stands. `undefined` means: not yet known. */
type Auth = {
  session: Session | null | undefined
  /** The learner's record on our server; null for someone without an account. */
  user: User | null | undefined
  /** "sign_in" while a returning learner signs in: no account is created then. */
  authFlow: 'default' | 'sign_in'
  /** A first check of the account has finished; never false again. */
  authInitialized: boolean
  /** Signed in with a provider that has no account with us yet. */
  signedInNoAccount: boolean
  /** How often in a row the learner's record could not be read. */
  failedChecks: number
  /** The first check takes long. */
  isSlow: boolean
}

/** The account: `const { user } = useAuth()` on screens, `useAuth.getState()` elsewhere. */
export const useAuth = create<Auth>()(() => ({
  session: undefined,
  user: undefined,
  authFlow: 'default',
  authInitialized: false,
  signedInNoAccount: false,
  failedChecks: 0,
  isSlow: false,
}))

export const getLearnerId = () => useAuth.getState().session?.user.id

/** For work that ends late: somebody else may have come since. */
export const isSignedIn = (learnerId: string | undefined) => getLearnerId() === learnerId

/**
 * Calls as soon as whoever was signed in no longer is. No request of theirs would be heard, but the stores still hold
 * what they have done.
 */
export const onSignedOut = (listener: () => void) =>
  useAuth.subscribe(({ session }, before) => {
    if (before.session && !session) listener()
  })

/** What keeps the learner from the first screen; nothing while it may still come at any moment. */
export const useStartProblem = () =>
  useAuth(({ authInitialized, failedChecks, isSlow }) => {
    if (authInitialized) return undefined
    return failedChecks > 0 ? 'failed' : isSlow ? 'slow' : undefined
  })
