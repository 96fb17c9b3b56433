import { normalizeForHighlight } from '@/core/words'
import { beginsWithClosingMark, endsWithOpeningMark } from '../punctuation'

/** `isJoined`: no space separates the word from the one before it, as in Chinese. */
type SentenceWord = { text: string; isJoined: boolean }

/**
 * Splits a text into words, each with the punctuation around it. Without the server's `tokens`, it splits at spaces.
 */
export function splitWords(sentence: string, tokens?: string[]): SentenceWord[] {
  if (!tokens) return (sentence.match(/\S+/g) ?? []).map((text) => ({ text, isJoined: false }))
  const words: SentenceWord[] = []
  let openingMarks = ''
  let isJoined = false
  for (const token of tokens) {
    const last = words.at(-1)
    const isWord = normalizeForHighlight(token) !== ''
    const isOpeningMark = !isWord && endsWithOpeningMark(token) && !beginsWithClosingMark(token)
    if (!token.trim()) isJoined = false
    else if (isOpeningMark) openingMarks += token
    else if (isWord || !last) {
      words.push({ text: openingMarks + token, isJoined })
      openingMarks = ''
      isJoined = true
    } else last.text += token
  }
  return openingMarks ? [...words, { text: openingMarks, isJoined }] : words
}
