import { useState } from 'react'
import type { InsertVocabItem } from '@/core/records/vocabulary'
import { useUserVocabStore } from '@/core/stores/useUserVocabStore'
import { normalizeText } from '@/core/words'
import { useOneAtATime } from '@/design/useOneAtATime'
import { useSwitchProgress } from '@/design/useSwitchProgress'
import { analytics } from '@/platform/analytics'

export type VocabSaveSource =
  'word_info_sheet' | 'vocab_tap_modal' | 'objective_results' | 'lesson_results' | 'flashcard' | 'word_bank'

const FADE = { duration: 200 }

/** Whether a word stands in the learner's vocabulary, and the switch that adds it or takes it out. */
export function useVocabSaveStatus(word: InsertVocabItem) {
  const form = normalizeText(word.text)
  const storedId = useUserVocabStore(({ vocab }) => vocab.find(({ text }) => normalizeText(text) === form)?.id)
  const addVocab = useUserVocabStore((store) => store.addVocab)
  const deleteVocab = useUserVocabStore((store) => store.deleteVocab)
  // Shows the wish at once. When the store has answered, its list alone counts: a failed save must not look saved.
  const [wish, setWish] = useState<boolean>()
  const saved = wish ?? storedId !== undefined

  const opacityProgress = useSwitchProgress(saved, FADE)

  /** A press while the last one is still under way is ignored, so that a word is never stored twice. */
  const toggleSave = useOneAtATime(async (language: string, userId: string, source: VocabSaveSource) => {
    setWish(storedId === undefined)
    if (storedId === undefined) {
      analytics.capture('vocab_saved', { text: word.text, type: word.type, language, source })
      await addVocab([word], language, userId)
    } else {
      await deleteVocab([storedId])
    }
    setWish(undefined)
  })

  return { saved, opacityProgress, toggleSave }
}
