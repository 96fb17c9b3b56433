/*
 * Connects the practice controller to the Quick Review mode and gives it one flashcard per word,
 * built on the device in the order of the words.
 */
import { VOCAB_PRACTICE_TYPES } from '@/core/constants'
import type { VocabItem } from '@/core/records/vocabulary'
import { useVocabPracticeController } from '../useVocabPracticeController'

/** Runs a Quick Review. Renders nothing visible. */
export function ReviewEngine() {
  useVocabPracticeController({ mode: VOCAB_PRACTICE_TYPES.REVIEW, generateExercisesForRound: makeFlashcards })
  return null
}

const makeFlashcards = async (words: VocabItem[]) => words.map((vocab) => ({ type: 'flashcard', vocab }))
