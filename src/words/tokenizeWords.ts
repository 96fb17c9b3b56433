import { keepMarksInLine } from './punctuation'

/** A list of sentences, each split into tokens. Joined, the tokens of a sentence are its original text. */
export type Segments = string[][]

export type WordToken = {
  text: string
  /** True if the token contains a letter. Numbers, punctuation and spaces alone are not words. */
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
