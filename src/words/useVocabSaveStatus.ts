import type { InsertVocabItem } from '@/core/records/vocabulary'
import { useSwitchProgress } from '@/design/motion/useSwitchProgress'
import { useVocabSave } from './useVocabSave'

export type VocabSaveSource =
  'word_info_sheet' | 'vocab_tap_modal' | 'objective_results' | 'lesson_results' | 'flashcard' | 'word_bank'

const FADE = { duration: 200 }

/** Returns whether a word is saved, and a function that saves or removes it. */
export function useVocabSaveStatus(word: InsertVocabItem, language: string | undefined, source: VocabSaveSource) {
  const { isSaved, toggle } = useVocabSave(language, source)
  const saved = isSaved(word)
  const opacityProgress = useSwitchProgress(saved, FADE)
  return { saved, opacityProgress, toggleSave: () => toggle(word) }
}
