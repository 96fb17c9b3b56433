import { createStore } from 'zustand'
import type { InsertVocabItem } from '@/core/records/vocabulary'
import type { StreamedWord } from './streamedWord'

/** A word or phrase that the learner has typed or said. `vocab` is missing until the server has translated it. */
export type CustomWord = { _tempId: string; text: string; vocab?: InsertVocabItem }

/** What the learner has entered in the sheet for adding words. Going back to the sheet's first step keeps it. */
export type WordDraft = ReturnType<typeof createWordDraft>

type State = {
  /** The text in the field for the learner's own words. */
  text: string
  /** Newest first. */
  customWords: CustomWord[]
  /** The generated words that the learner has selected. */
  selectedWords: StreamedWord[]
}

export const createWordDraft = () => createStore<State>(() => ({ text: '', customWords: [], selectedWords: [] }))
