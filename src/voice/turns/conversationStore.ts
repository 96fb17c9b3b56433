import { createStore } from 'zustand'
import { type ConversationEvent, INITIAL_CONV_STATE, reduce } from './conversationPhase'

export type ConversationStore = ReturnType<typeof createConversationStore>

export function createConversationStore() {
  const store = createStore(() => INITIAL_CONV_STATE)
  return {
    ...store,
    /** Returns whether the event changed the state. Callers inform the agent only if it did. */
    dispatch(event: ConversationEvent) {
      const state = store.getState()
      const next = reduce(state, event)
      store.setState(next, true)
      return next !== state
    },
  }
}
