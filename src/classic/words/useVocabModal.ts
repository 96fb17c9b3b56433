import { create } from 'zustand'
import type { Voice } from '@/core/constants'

export type TappedWord = {
  word: string
  /** The sentence that contains the word. */
  context: string
  language: string
  voice: Voice
}

type VocabModalStore = {
  tapped: TappedWord | undefined
  open: (tapped: TappedWord) => void
  close: () => void
}

/** The word that `VocabModal` explains. The modal is rendered once for all classic screens, in `ClassicFrame`. */
export const useVocabModal = create<VocabModalStore>((set) => ({
  tapped: undefined,
  open: (tapped) => set({ tapped }),
  close: () => set({ tapped: undefined }),
}))
