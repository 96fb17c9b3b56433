import { keepMarksInLine } from './punctuation'

/** Sentences of tokens. A sentence's tokens, laid end to end, give it as written. */
export type Segments = string[][]

export type WordToken = {
  text: string
  /** Holds a letter of any script. Digits, marks and spaces alone make no word. */
  isWord: boolean
  sentenceIndex: number
}

export const tokenizeWords = (segments: Segments): WordToken[] =>
  segments.flatMap((sentence, sentenceIndex) =>
    sentence.map((token, index) => {
      const text = keepMarksInLine(token + (sentence[index + 1] ?? '')).slice(0, token.length)
      return { text, isWord: /\p{L}/u.test(text), sentenceIndex }
    }),
  )
