import { z } from 'zod'
import type { VocabExercise } from '@/core/records/vocabulary'
import { stripMarkdownBold } from '@/core/words'

export const ExercisePhaseType = {
  INITIALIZING: 'initializing',
  PROMPT_PLAYING: 'prompt_playing',
  USER_RESPONDING: 'user_responding',
  SHOWING_RESULT: 'showing_result',
} as const
export type ExercisePhaseType = (typeof ExercisePhaseType)[keyof typeof ExercisePhaseType]

export const ExerciseResultType = { CORRECT: 'correct', INCORRECT: 'incorrect' } as const

export type ExercisePhase =
  | { type: Exclude<ExercisePhaseType, 'showing_result'> }
  /** All results except "correct" count as incorrect. */
  | { type: 'showing_result'; result: string }

const text = z.string().catch('')
const ExerciseDataSchema = z
  .object({ prompt: text, sentence: text, translation: text, romanization: text })
  .catch({ prompt: '', sentence: '', translation: '', romanization: '' })

/** Returns the texts of an exercise. The practised words are between double asterisks. */
export function readExerciseData({ data }: VocabExercise) {
  return ExerciseDataSchema.parse(data)
}

type ExerciseConfig = {
  /** The text that the tutor speaks. */
  prompt: string
  /** The answer that the learner's speech is compared with. */
  target: string
  /** True if answers other than `target` can also be correct. */
  isOpenEnded?: true
}

export function getExerciseConfig(exercise: VocabExercise): ExerciseConfig {
  const word = exercise.vocab.text
  const data = readExerciseData(exercise)
  const sentence = stripMarkdownBold(data.sentence) || word
  switch (exercise.type) {
    case 'speak':
      return { prompt: stripMarkdownBold(data.prompt) || word, target: sentence, isOpenEnded: true }
    case 'fill_in':
      return { prompt: stripMarkdownBold(data.translation) || sentence, target: sentence }
    case 'repeat':
      return { prompt: sentence, target: sentence }
    default:
      return { prompt: word, target: word }
  }
}
