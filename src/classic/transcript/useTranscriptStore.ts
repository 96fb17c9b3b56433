import { create } from 'zustand'
import type { ConversationEntry } from '@/core/records/conversation'

type TranscriptStore = {
  transcript: ConversationEntry[]
  setTranscript: (transcript: ConversationEntry[]) => void
  /** Lays it over the entry with its id, so that what was fetched for that survives; else it comes last. */
  addTranscriptEntry: (entry: ConversationEntry) => void
  updateTranscriptEntry: (id: string, changes: Partial<ConversationEntry>) => void
  updateTranscriptEntryByIndex: (index: number, changes: Partial<ConversationEntry>) => void
  resetTranscript: () => void
}

/** What the classic screens show of a conversation, while it runs and among its results. */
export const useTranscriptStore = create<TranscriptStore>((set, get) => {
  const change = (isMeant: (entry: ConversationEntry, index: number) => boolean, changes: Partial<ConversationEntry>) =>
    set(({ transcript }) => ({
      transcript: transcript.map((entry, index) => (isMeant(entry, index) ? { ...entry, ...changes } : entry)),
    }))
  return {
    transcript: [],
    setTranscript: (transcript) => set({ transcript }),
    addTranscriptEntry: (entry) => {
      const { transcript, updateTranscriptEntry } = get()
      if (entry.id && transcript.some(({ id }) => id === entry.id)) updateTranscriptEntry(entry.id, entry)
      else set({ transcript: [...transcript, entry] })
    },
    updateTranscriptEntry: (id, changes) => change((entry) => entry.id === id, changes),
    updateTranscriptEntryByIndex: (index, changes) => change((_, position) => position === index, changes),
    resetTranscript: () => set({ transcript: [] }),
  }
})

export const countSpokenTurns = ({ transcript }: Pick<TranscriptStore, 'transcript'>) =>
  transcript.filter(({ role }) => role === 'user').length

/** What was said last, by either side. */
export const lastTranscriptText = () => useTranscriptStore.getState().transcript.at(-1)?.transcript ?? ''
