import { create } from 'zustand'
import type { ConversationInitialization } from '@/core/records/conversation'

/** "toHomeSimple": without the tutor, who isn't on the screen that is left. */
export type TransitionDirection = 'toSession' | 'toHome' | 'toHomeSimple'

type SessionTransition = {
  direction: TransitionDirection | null
  /** The conversation of the open session screen, which opens while it is still being made. */
  session: ConversationInitialization | 'awaited' | null
}

/** The way between the classic home and a session; `SessionTransition` draws it. */
export const useSessionTransition = create<SessionTransition>(() => ({ direction: null, session: null }))

/** Says whether it has started: a session can't be opened while another change runs. */
export function openSession() {
  if (useSessionTransition.getState().direction) return false
  useSessionTransition.setState({ direction: 'toSession', session: 'awaited' })
  return true
}

/** Always possible: a session may end before it has quite opened. */
export function returnHome({ withTutor }: { withTutor: boolean }) {
  useSessionTransition.setState({ direction: withTutor ? 'toHome' : 'toHomeSimple', session: null })
}

export function endTransition() {
  useSessionTransition.setState({ direction: null })
}
