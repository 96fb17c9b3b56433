import type { SpokenWord } from '../voice/speech.ts'

export type Subtitle = {
  /** Time from the start of the speech, in ms. */
  at: number
  /** The words, and the spaces between them. */
  words: string[]
}

/** Splits a text at its spaces. Each part appears when its first word is spoken. */
export function subtitlesOf(text: string, spoken: SpokenWord[]): Subtitle[] {
  let at = 0
  return [...text.matchAll(/\S+\s*/g)].map(({ 0: part, index }) => {
    at = spoken.find(({ start }) => start >= index && start < index + part.length)?.at ?? at
    return { at, words: part.split(/(\s+)/).filter(Boolean) }
  })
}
