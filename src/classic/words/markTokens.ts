import { extractBoldSpans, normalizeText } from '@/core/words'
import { type Segments, tokenizeWords, type WordToken } from '@/words/tokenizeWords'

export type MarkedToken = WordToken & {
  isHighlighted: boolean
  /** Overlaps a run between "**" marks. */
  isMarked: boolean
}

/** Tells for each token of a text how it is drawn. Spaces and marks take the highlight of the word before them. */
export function markTokens(text: string, segments: Segments, highlightedTokens: string[] = []): MarkedToken[] {
  const wanted = new Set(highlightedTokens.map(normalizeText))
  const { spans } = extractBoldSpans(text.trim())
  let end = 0
  let last: MarkedToken | undefined
  return tokenizeWords(segments).map((token) => {
    const start = end
    end += token.text.length
    const follows = last?.sentenceIndex === token.sentenceIndex && last.isHighlighted
    last = {
      ...token,
      isHighlighted: token.isWord ? wanted.has(normalizeText(token.text)) : follows,
      isMarked: spans.some(([from, to]) => start < to && end > from),
    }
    return last
  })
}
