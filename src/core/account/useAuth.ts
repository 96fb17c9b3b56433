import type { Session } from '@supabase/supabase-js'
import { create } from 'zustand'
import type { User } from '../records/user'

/** The state of the account. `undefined` means: not known yet. */
type Auth = {
  session: Session | null | undefined
  /** The learner's record on our server, or null for a session without an account. */
  user: User | null | undefined
  /** True during a sign-in or a sign-up. See `withoutAccountChecks`. */
  isSigningIn: boolean
  /** True once the first check of the account has finished. */
  authInitialized: boolean
  /** How many checks in a row could not read the learner's record. */
  failedChecks: number
}

/** The account. Use `const { user } = useAuth()` in components, and `useAuth.getState()` elsewhere. */
export const useAuth = create<Auth>()(() => ({
  session: undefined,
  user: undefined,
  isSigningIn: false,
  authInitialized: false,
  failedChecks: 0,
}))

/** Returns whether the learner has signed in with Google, even if there is no account yet. */
export function hasGoogleSession() {
  const { session } = useAuth.getState()
  return !!session && !session.user.is_anonymous
}

export const getLearnerId = () => useAuth.getState().session?.user.id

/**
 * Returns whether this learner is still signed in. Call it after a request, because another learner may have signed
 * in since.
 */
export const isSignedIn = (learnerId: string | undefined) => getLearnerId() === learnerId

/**
 * Calls `listener` as soon as the learner has signed out. Requests for this learner no longer work then, but the
 * stores still contain the learner's data.
 */
export const onSignedOut = (listener: () => void) =>
  useAuth.subscribe(({ session }, before) => {
    if (before.session && !session) listener()
  })
