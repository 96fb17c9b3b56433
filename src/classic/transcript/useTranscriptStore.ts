import { create } from 'zustand'
import type { ConversationEntry } from '@/core/records/conversation'

type TranscriptStore = {
  transcript: ConversationEntry[]
  setTranscript: (transcript: ConversationEntry[]) => void
  /**
   * Updates the entry with the same id, and keeps what has been loaded for it, such as a translation. Without such an
   * entry, adds a new one at the end.
   */
  addTranscriptEntry: (entry: ConversationEntry) => void
  updateTranscriptEntry: (id: string, changes: Partial<ConversationEntry>) => void
  updateTranscriptEntryByIndex: (index: number, changes: Partial<ConversationEntry>) => void
  resetTranscript: () => void
}

/** The transcript that the classic screens show, during a conversation and in its results. */
export const useTranscriptStore = create<TranscriptStore>((set, get) => {
  const changeEntries = (
    isMatch: (entry: ConversationEntry, index: number) => boolean,
    changes: Partial<ConversationEntry>,
  ) =>
    set(({ transcript }) => ({
      transcript: transcript.map((entry, index) => (isMatch(entry, index) ? { ...entry, ...changes } : entry)),
    }))
  return {
    transcript: [],
    setTranscript: (transcript) => set({ transcript }),
    addTranscriptEntry: (entry) => {
      const { transcript, updateTranscriptEntry } = get()
      if (entry.id && transcript.some(({ id }) => id === entry.id)) updateTranscriptEntry(entry.id, entry)
      else set({ transcript: [...transcript, entry] })
    },
    updateTranscriptEntry: (id, changes) => changeEntries((entry) => entry.id === id, changes),
    updateTranscriptEntryByIndex: (index, changes) => changeEntries((_, position) => position === index, changes),
    resetTranscript: () => set({ transcript: [] }),
  }
})

export const countSpokenTurns = ({ transcript }: Pick<TranscriptStore, 'transcript'>) =>
  transcript.filter(({ role }) => role === 'user').length
