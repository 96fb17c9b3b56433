import { extractBoldSpans, normalizeText } from '@/core/words'
import { type Segments, tokenizeWords, type WordToken } from '@/words/tokenizeWords'

export type MarkedToken = WordToken & {
  isHighlighted: boolean
  /** The token is at least partly between "**" marks. */
  isMarked: boolean
}

/**
 * Splits a text into tokens, and determines how each is drawn. Spaces and punctuation are highlighted like the word
 * before them.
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
  let end = 0
  let previous: MarkedToken | undefined
  return tokenizeWords(segments).map((token) => {
    const start = end
    end += token.text.length
    const followsHighlightedWord = previous?.sentenceIndex === token.sentenceIndex && previous.isHighlighted
    previous = {
      ...token,
      isHighlighted: token.isWord ? highlightedWords.has(formOf(token.text)) : followsHighlightedWord,
      isMarked: spans.some(([from, to]) => start < to && end > from),
    }
    return previous
  })
}
