import { createStore } from 'zustand'

export type TurnState = {
  /** The agent detects the end of the learner's turn, so the app need not. */
  serverTurnDetectionEnabled: boolean
  /** The learner has ended at least one turn in this conversation. */
  hasSentFirstMessage: boolean
  /** A text that the learner should say. */
  speakPromptText: string | undefined
  promptPlaying: boolean
  /** True after a pause, until the character is ready to speak again. */
  awaitingResumeSpeaking: boolean
  /** The tutor has been paused in this room. In a new room, it cannot resume an answer, only repeat it. */
  wasTutorPaused: boolean
}

/** Creates the store for everything about turns that is not part of the conversation's phase. */
export function createTurnStore() {
  return createStore<TurnState>(() => ({
    serverTurnDetectionEnabled: false,
    hasSentFirstMessage: false,
    speakPromptText: undefined,
    promptPlaying: false,
    awaitingResumeSpeaking: false,
    wasTutorPaused: false,
  }))
}
export type TurnStore = ReturnType<typeof createTurnStore>
