import type { VocabExercise } from '@/core/records/vocabulary'
import { extractBoldSpans, stripMarkdownBold } from '@/core/words'
import type { FillBlanksPrompt } from '@/words/FillBlanksRow'
import { getExerciseConfig, readExerciseData } from '../exercise'

type ExerciseTexts = {
  sentence: string
  translation: string
  romanization: string
  /** The question of a `speak` exercise. The learner answers it in their own words. */
  prompt?: string
  /** The sentence with blanks instead of the practised words. */
  blanks?: FillBlanksPrompt
}

export function exerciseTexts(exercise: VocabExercise): ExerciseTexts {
  const data = readExerciseData(exercise)
  return {
    sentence: getExerciseConfig(exercise).target,
    translation: stripMarkdownBold(data.translation) || (exercise.vocab.translation ?? ''),
    romanization: stripMarkdownBold(data.romanization),
    prompt: exercise.type === 'speak' ? getExerciseConfig(exercise).prompt : undefined,
    blanks: exercise.type === 'fill_in' ? leaveOutBoldWords(data.sentence) : undefined,
  }
}

/** Replaces the words between double asterisks with blanks. Returns undefined if there are none. */
function leaveOutBoldWords(sentence: string): FillBlanksPrompt | undefined {
  const { cleaned, spans } = extractBoldSpans(sentence)
  if (spans.length === 0) return undefined
  const segments = spans.flatMap(([start, end], index) => [
    cleaned.slice(spans[index - 1]?.[1] ?? 0, start),
    { id: `b${index}`, answer: cleaned.slice(start, end) },
  ])
  segments.push(cleaned.slice(spans.at(-1)?.[1]))
  return { segments: segments.filter((segment) => segment !== '') }
}
