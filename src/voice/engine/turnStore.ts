import { createStore } from 'zustand'

export type TurnState = {
  /** The agent finds the end of the learner's turn by itself. */
  serverTurnDetectionEnabled: boolean
  /** The learner has ended a turn in this conversation. */
  hasSentFirstMessage: boolean
  /** A text for the learner to say. */
  speakPromptText: string | undefined
  promptPlaying: boolean
  /** The tutor goes on as soon as its character is ready to speak. */
  awaitingResumeSpeaking: boolean
}

/** What belongs to the turns of a conversation beside its phase. */
export function createTurnStore() {
  return createStore<TurnState>(() => ({
    serverTurnDetectionEnabled: false,
    hasSentFirstMessage: false,
    speakPromptText: undefined,
    promptPlaying: false,
    awaitingResumeSpeaking: false,
  }))
}
export type TurnStore = ReturnType<typeof createTurnStore>
