import { create } from 'zustand'
import type { ConversationInitialization } from '@/core/records/conversation'

/** "toHomeWithoutTutor" is used if the session does not show the tutor when it closes. */
export type TransitionDirection = 'toSession' | 'toHome' | 'toHomeWithoutTutor'

type SessionTransition = {
  direction: TransitionDirection | null
  /** The conversation of the open session screen, or "awaited" while the server creates it. */
  session: ConversationInitialization | 'awaited' | null
}

/** The state of the transition between the classic home and a session. `SessionTransition` renders it. */
export const useSessionTransition = create<SessionTransition>(() => ({ direction: null, session: null }))

/** Starts the transition to a session. Returns false if another transition is still running. */
export function openSession() {
  if (useSessionTransition.getState().direction) return false
  useSessionTransition.setState({ direction: 'toSession', session: 'awaited' })
  return true
}

/**
 * Starts the transition to the home. It can interrupt the transition to a session, because a session may end that
 * early.
 */
export function returnHome({ withTutor }: { withTutor: boolean }) {
  useSessionTransition.setState({ direction: withTutor ? 'toHome' : 'toHomeWithoutTutor', session: null })
}

export function endTransition() {
  useSessionTransition.setState({ direction: null })
}
