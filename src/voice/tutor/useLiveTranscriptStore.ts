import { create } from 'zustand'
import type { ConvoType } from '@/core/constants'
import type { Feedback } from '@/core/records/conversation'
import type { InsertVocabItem } from '@/core/records/vocabulary'

export type LiveTranscriptMessage = {
  id: string
  role: 'user' | 'brimo'
  /** False until the text of this turn has arrived. */
  isFinal: boolean
  text: string
  /** The tutor's comment on an answer of the learner. Only the classic screens show it. */
  feedback?: Feedback
}

type LiveTranscriptContext = {
  conversationId: string
  mode: ConvoType
}

type LiveTranscriptStore = {
  messages: LiveTranscriptMessage[]
  /** Words that the tutor offers in a lesson or a roleplay. */
  wordBank: InsertVocabItem[]
  /** Undefined until the server has created the conversation. */
  context: LiveTranscriptContext | undefined
  /** When the conversation began, as of `awakeNow`. */
  startedAt: number
  setContext: (context: LiveTranscriptContext | undefined) => void
  appendOrReplace: (message: LiveTranscriptMessage) => void
  patchText: (id: string, text: string) => void
  setFeedback: (id: string, feedback: Feedback) => void
  clearMessages: () => void
  reset: () => void
}

/** The transcript and the word bank of the current conversation. They are kept until the next one begins. */
export const useLiveTranscriptStore = create<LiveTranscriptStore>((set, get) => {
  /** Returns false if there is no message with this id. */
  function updateMessage(id: string, changes: Partial<LiveTranscriptMessage>) {
    const { messages } = get()
    if (!messages.some((message) => message.id === id)) return false
    set({ messages: messages.map((message) => (message.id === id ? { ...message, ...changes } : message)) })
    return true
  }

  function append(message: LiveTranscriptMessage) {
    set(({ messages }) => ({ messages: [...messages, message] }))
  }

  return {
    messages: [],
    wordBank: [],
    context: undefined,
    startedAt: 0,
    setContext: (context) => set({ context }),
    appendOrReplace(message) {
      if (!updateMessage(message.id, message)) append(message)
    },
    patchText(id, text) {
      const isKnown = updateMessage(id, { text, isFinal: true })
      if (!isKnown) append({ id, role: 'user', text, isFinal: true })
    },
    setFeedback: (id, feedback) => void updateMessage(id, { feedback }),
    clearMessages: () => set({ messages: [] }),
    reset: () => set({ messages: [], wordBank: [], context: undefined }),
  }
})
