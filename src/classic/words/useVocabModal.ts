import { create } from 'zustand'
import type { Voice } from '@/core/constants'

export type TappedWord = {
  word: string
  /** The sentence where the word stands. */
  context: string
  language: string
  voice: Voice
}

type VocabModalStore = {
  tapped: TappedWord | undefined
  open: (tapped: TappedWord) => void
  close: () => void
}

/** The one sheet about a tapped word, which stands in the frame of the classic screens. */
export const useVocabModal = create<VocabModalStore>((set) => ({
  tapped: undefined,
  open: (tapped) => set({ tapped }),
  close: () => set({ tapped: undefined }),
}))
