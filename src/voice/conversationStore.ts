import { type ConversationEvent, INITIAL_CONV_STATE, reduce } from './conversationPhase'

export type ConversationStore = ReturnType<typeof createConversationStore>

export function createConversationStore() {
  let state = INITIAL_CONV_STATE
  const listeners = new Set<() => void>()

  return {
    getState: () => state,
    /** Answers whether the event changed anything; what is sent to the agent depends on it. */
    dispatch(event: ConversationEvent) {
      const next = reduce(state, event)
      if (next === state) return false
      state = next
      for (const listener of listeners) listener()
      return true
    },
    subscribe(listener: () => void) {
      listeners.add(listener)
      return () => {
        listeners.delete(listener)
      }
    },
  }
}
