import type { VocabExercise } from '@/core/records/vocabulary'
import { extractBoldSpans, stripMarkdownBold } from '@/core/words'
import type { FillBlanksPrompt } from '@/words/FillBlanksRow'
import { getExerciseConfig, readExerciseData } from '../exercise'

type ExerciseTexts = {
  sentence: string
  translation: string
  romanization: string
  /** What a learner who speaks freely is asked. */
  prompt?: string
  /** The sentence with the practised words left out. */
  blanks?: FillBlanksPrompt
}

/** What the card of an exercise shows. */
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

/** Nothing if there is nothing to leave out. */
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
