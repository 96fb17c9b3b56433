import type { AuthChangeEvent, Session } from '@supabase/supabase-js'
import { useEffect } from 'react'
import { supabase, tokenUpdateManager } from '../backend'
import { tryAgainLater } from '../waiting'
import { checkUserStatus } from './checkUserStatus'
import { useAuth } from './useAuth'
import { usePushToken } from './usePushToken'

const SLOW_START = 4000

/** Owns where the learner stands. It never navigates: screens follow `user` and `authInitialized`. */
export function AuthController() {
  const { session, user, failedChecks, authInitialized } = useAuth()
  useSessionEvents()
  useCheckOfNewSession(session)
  useResumeWithoutAccount()
  useNoticeOfSlowStart(authInitialized)
  useRepeatedCheck(failedChecks)
  usePushToken(user?.id)
  return null
}

function useSessionEvents() {
  useEffect(() => {
    const { data } = supabase.auth.onAuthStateChange((event, session) => {
      if (event === 'TOKEN_REFRESHED' && session?.access_token) tokenUpdateManager.notify(session.access_token)
      // The backend client holds a lock during this call: no request may start here, only the state changes.
      useAuth.setState(({ session: held, signedInNoAccount }) => {
        const accepted = acceptSession(held, event, session)
        // What is known about one person says nothing about the next.
        return { session: accepted, signedInNoAccount: signedInNoAccount && accepted === held }
      })
      if (event === 'INITIAL_SESSION' && !session) setTimeout(checkUserStatus)
    })
    return () => data.subscription.unsubscribe()
  }, [])
}

type MaybeSession = Session | null | undefined

/** The session to hold after an event. A new one starts a check, so one that tells nothing new is left aside. */
export function acceptSession(held: MaybeSession, event: AuthChangeEvent, session: Session | null): MaybeSession {
  switch (event) {
    case 'SIGNED_OUT':
      return null
    case 'INITIAL_SESSION':
      // It may follow a "SIGNED_IN" for the same person. None may also mean one that can't be refreshed just now.
      return held ?? session ?? undefined
    case 'SIGNED_IN':
      return held && held.user.id === session?.user.id ? held : session
    case 'USER_UPDATED': {
      const isLinked = held?.user.is_anonymous && session && !session.user.is_anonymous
      return isLinked ? session : held
    }
    default:
      return held
  }
}

function useCheckOfNewSession(session: MaybeSession) {
  useEffect(() => {
    if (session !== undefined) void checkUserStatus()
  }, [session])
}

/** Someone who signed in without an account and went through the onboarding now gets one. */
function useResumeWithoutAccount() {
  const { authFlow, signedInNoAccount, session, user } = useAuth()
  const isWaiting = authFlow === 'default' && signedInNoAccount && !!session && !user
  useEffect(() => {
    if (isWaiting) void checkUserStatus()
  }, [isWaiting])
}

/** Without a connection the backend client may take half a minute to open an old session. */
function useNoticeOfSlowStart(authInitialized: boolean) {
  useEffect(() => {
    if (authInitialized) return
    const timer = setTimeout(() => useAuth.setState({ isSlow: true }), SLOW_START)
    return () => clearTimeout(timer)
  }, [authInitialized])
}

/** Asks again while the learner's record can't be read. */
function useRepeatedCheck(failedChecks: number) {
  useEffect(() => {
    if (failedChecks) return tryAgainLater(failedChecks, checkUserStatus)
  }, [failedChecks])
}
