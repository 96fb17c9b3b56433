import { useState } from 'react'
import type { InsertVocabItem } from '@/core/records/vocabulary'
import { useSwitchProgress } from '@/design/useSwitchProgress'
import { useVocabSave } from './useVocabSave'

export type VocabSaveSource =
  'word_info_sheet' | 'vocab_tap_modal' | 'objective_results' | 'lesson_results' | 'flashcard' | 'word_bank'

const FADE = { duration: 200 }

/** Whether a word stands in the learner's vocabulary, and the switch that adds it or takes it out. */
export function useVocabSaveStatus(word: InsertVocabItem, language: string | undefined, source: VocabSaveSource) {
  const { isSaved, toggle } = useVocabSave(language, source)
  // Shows the wish at once. When the store has answered, its list alone counts: a failed save must not look saved.
  const [wish, setWish] = useState<boolean>()
  const saved = wish ?? isSaved(word)
  const opacityProgress = useSwitchProgress(saved, FADE)

  const toggleSave = async () => {
    if (wish !== undefined) return
    setWish(!saved)
    await toggle(word)
    setWish(undefined)
  }
  return { saved, opacityProgress, toggleSave }
}
