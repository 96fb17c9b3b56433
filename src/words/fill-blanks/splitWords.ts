import { normalizeForHighlight } from '@/core/words'
import { beginsWithClosingMark, endsWithOpeningMark } from '../punctuation'

/**
 * Splits a text into words, each with the punctuation around it. Without the server's `tokens`, it splits at spaces.
 */
export function splitWords(text: string, tokens?: string[]): string[] {
  if (!tokens) return text.split(/\s+/).filter(Boolean)
  const words: string[] = []
  let opening = ''
  for (const token of tokens) {
    if (!token.trim()) continue
    const isWord = normalizeForHighlight(token) !== ''
    if (!isWord && endsWithOpeningMark(token) && !beginsWithClosingMark(token)) opening += token
    else if (isWord || words.length === 0) {
      words.push(opening + token)
      opening = ''
    } else words[words.length - 1] += token
  }
  return opening ? [...words, opening] : words
}
