import type { AuthChangeEvent, Session } from '@supabase/supabase-js'
import { useEffect } from 'react'
import { supabase, tokenUpdateManager } from '../backend'
import { tryAgainLater } from '../waiting'
import { checkUserStatus } from './checkUserStatus'
import { useAuth } from './useAuth'
import { usePushToken } from './usePushToken'

/**
 * Keeps `useAuth` up to date. It never navigates: the navigator shows screens according to `user` and
 * `authInitialized`.
 */
export function AuthController() {
  const { session, user, failedChecks } = useAuth()
  useSessionEvents()
  useNewSessionCheck(session)
  useCheckRetry(failedChecks)
  usePushToken(user?.id)
  return null
}

function useSessionEvents() {
  useEffect(() => {
    const { data } = supabase.auth.onAuthStateChange((event, session) => {
      if (event === 'TOKEN_REFRESHED' && session?.access_token) tokenUpdateManager.notify(session.access_token)
      // The client holds a lock during this callback. Only change state here: a request would wait for the same lock,
      // and cause a deadlock.
      useAuth.setState(({ session: current }) => ({ session: acceptSession(current, event, session) }))
      if (event === 'INITIAL_SESSION' && !session) setTimeout(checkUserStatus)
    })
    return () => data.subscription.unsubscribe()
  }, [])
}

type MaybeSession = Session | null | undefined

/**
 * Returns the session to keep after an event. Each new session object starts a check of the account, so it returns
 * `current` unless something important has changed.
 */
export function acceptSession(current: MaybeSession, event: AuthChangeEvent, session: Session | null): MaybeSession {
  /** The anonymous user has linked an identity. */
  const isLinked = current?.user.is_anonymous && session && !session.user.is_anonymous
  switch (event) {
    case 'SIGNED_OUT':
      return null
    case 'INITIAL_SESSION':
      // If "SIGNED_IN" has arrived before this event, keep its session. Without any session, return undefined (not
      // known), because the client also reports null if it could not renew a stored session.
      return current ?? session ?? undefined
    case 'SIGNED_IN':
      // The user may have linked the identity before, if the response to that was lost.
      return current && current.user.id === session?.user.id && !isLinked ? current : session
    case 'USER_UPDATED':
      return isLinked ? session : current
    default:
      return current
  }
}

function useNewSessionCheck(session: MaybeSession) {
  useEffect(() => {
    if (session !== undefined) void checkUserStatus()
  }, [session])
}

/** Repeats the check until the learner's record can be read. */
function useCheckRetry(failedChecks: number) {
  useEffect(() => {
    if (failedChecks) return tryAgainLater(failedChecks, checkUserStatus)
  }, [failedChecks])
}
