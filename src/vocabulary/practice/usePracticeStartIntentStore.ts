import { create } from 'zustand'

type PracticeStartIntentState = {
  pending: boolean
  request: () => void
  clear: () => void
}

/** The vocabulary screen lies over the home: by this it asks the home beneath to open the practice. */
export const usePracticeStartIntentStore = create<PracticeStartIntentState>()((set) => ({
  pending: false,
  request: () => set({ pending: true }),
  clear: () => set({ pending: false }),
}))
