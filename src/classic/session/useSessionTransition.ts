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

/** Says whether it has started: one runs at a time. */
export function startTransition(direction: TransitionDirection) {
  if (useSessionTransition.getState().direction) return false
  useSessionTransition.setState(direction === 'toSession' ? { direction, session: 'awaited' } : { direction })
  return true
}

export function endTransition() {
  useSessionTransition.setState({ direction: null })
}
