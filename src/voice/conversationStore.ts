import { createStore } from 'zustand'
import { type ConversationEvent, INITIAL_CONV_STATE, reduce } from './conversationPhase'

export type ConversationStore = ReturnType<typeof createConversationStore>

export function createConversationStore() {
  const store = createStore(() => INITIAL_CONV_STATE)
  return {
    ...store,
    /** Answers whether the event changed anything; what is sent to the agent depends on it. */
    dispatch(event: ConversationEvent) {
      const state = store.getState()
      const next = reduce(state, event)
      store.setState(next, true)
      return next !== state
    },
  }
}
