import { extractBoldSpans, normalizeText } from '@/core/words'
import { type Segments, tokenizeWords, type WordToken } from '@/words/tokenizeWords'

export type MarkedToken = WordToken & {
  isHighlighted: boolean
  /** The token is at least partly between "**" marks. */
  isMarked: boolean
}

/**
 * Splits a text into tokens, and determines which are highlighted or marked. `segments` is the text without its
 * "**" marks. Spaces and punctuation are highlighted like the word before them.
 */
export function markTokens(
  text: string,
  segments: Segments,
  language: string,
  highlightedTokens: string[] = [],
): MarkedToken[] {
  const formOf = (word: string) => normalizeText(word, language)
  const highlightedWords = new Set(highlightedTokens.map(formOf))
  const { spans } = extractBoldSpans(text.trim())
  const tokens: MarkedToken[] = []
  let start = 0
  for (const token of tokenizeWords(segments)) {
    const end = start + token.text.length
    const previous = tokens.at(-1)
    const followsHighlightedWord = previous?.sentenceIndex === token.sentenceIndex && previous.isHighlighted
    tokens.push({
      ...token,
      isHighlighted: token.isWord ? highlightedWords.has(formOf(token.text)) : followsHighlightedWord,
      isMarked: spans.some(([from, to]) => start < to && end > from),
    })
    start = end
  }
  return tokens
}
