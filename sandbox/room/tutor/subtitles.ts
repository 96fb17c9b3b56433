import type { SpokenWord } from '../voice/speech.ts'

export type Subtitle = {
  /** When it is said, in milliseconds from the beginning. */
  at: number
  /** Words and the blanks between them. */
  words: string[]
}

/** Cuts a text at its blanks and times each part by the first word heard in it. */
export function subtitlesOf(text: string, spoken: SpokenWord[]): Subtitle[] {
  let at = 0
  return [...text.matchAll(/\S+\s*/g)].map(({ 0: part, index }) => {
    at = spoken.find(({ start }) => start >= index && start < index + part.length)?.at ?? at
    return { at, words: part.split(/(\s+)/).filter(Boolean) }
  })
}
