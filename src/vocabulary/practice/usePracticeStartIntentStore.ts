import { create } from 'zustand'

type PracticeStartIntentState = {
  pending: boolean
  request: () => void
  clear: () => void
}

/** Lets the vocabulary screen, which is in front of the home, ask the home to open a practice. */
export const usePracticeStartIntentStore = create<PracticeStartIntentState>()((set) => ({
  pending: false,
  request: () => set({ pending: true }),
  clear: () => set({ pending: false }),
}))
