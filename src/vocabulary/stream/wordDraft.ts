import { createStore } from 'zustand'
import type { InsertVocabItem } from '@/core/records/vocabulary'
import type { CustomWord } from './customWords'
import type { StreamedWord } from './streamedWord'

/** What the learner has entered in the sheet for adding words. Going back to the sheet's first step keeps it. */
export type WordDraft = ReturnType<typeof createWordDraft>

type State = {
  /** The text in the field for the learner's own words. */
  text: string
  /** The words that the learner has typed or said, newest first. */
  customWords: CustomWord[]
  /** The generated words that the learner has selected. */
  selectedWords: StreamedWord[]
  /** The words that were saved while the learner added others or went back. */
  savedWords: InsertVocabItem[]
}

export const createWordDraft = () =>
  createStore<State>(() => ({ text: '', customWords: [], selectedWords: [], savedWords: [] }))
