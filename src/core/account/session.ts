import type { Session } from '@supabase/supabase-js'
import { useAuth } from './useAuth'

/**
 * Returns true if another learner has signed in since, or if the anonymous user of `session` has linked an identity.
 */
export function isSessionOutdated(session: Session | null) {
  const current = useAuth.getState().session
  return session?.user.id !== current?.user.id || session?.user.is_anonymous !== current?.user.is_anonymous
}

/** Returns the signed-in learner's session. Throws if there is none, or if `session` is no longer the current one. */
export function requireSession(session = useAuth.getState().session) {
  if (!session || session.user.is_anonymous || isSessionOutdated(session)) throw new Error('The session has ended')
  return session
}
