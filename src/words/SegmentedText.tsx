import type { StyleProp, TextStyle } from 'react-native'
import { directionMark } from '@/core/wordOrder'
import { normalizeForHighlight, segmentKey } from '@/core/words'
import { AppText, type AppTextProps } from '@/design/text/AppText'
import { keepMarksInLine } from './punctuation'
import { TappableWord } from './TappableWord'
import { tokenizeWords, type WordToken } from './tokenizeWords'
import { useSegments } from './useSegments'

export type SegmentedTextProps = {
  text: string
  language: string
  variant?: AppTextProps['variant']
  style?: StyleProp<TextStyle>
  onWordPress?: (word: string, context: string) => void
  /** Words to highlight. Each entry highlights one occurrence, starting with the first. */
  highlightedTokens?: string[]
  baseColor?: string
  highlightColor?: string
  forceAll?: 'highlight' | 'base'
}

/** A text whose words can be tapped. It is plain text until the server has split it into words. */
export function SegmentedText({
  text,
  language,
  variant,
  style,
  onWordPress,
  highlightedTokens = [],
  baseColor,
  highlightColor,
  forceAll,
}: SegmentedTextProps) {
  const key = segmentKey(text)
  const segments = useSegments(key, language)

  // Still loading, or the server has found no words: show the plain text.
  if (!segments?.length) {
    return (
      <AppText variant={variant} style={[style, baseColor !== undefined && { color: baseColor }]}>
        {keepMarksInLine(key)}
      </AppText>
    )
  }

  const tokens = tokenizeWords(segments)
  const hasColors = baseColor !== undefined || forceAll !== undefined
  const highlighted = forceAll
    ? tokens.map(() => forceAll === 'highlight')
    : highlightInOrder(tokens, highlightedTokens, language)
  return (
    <AppText variant={variant} style={style}>
      {directionMark(key)}
      {tokens.map((token, index) => {
        const ownColor = highlighted[index] ? highlightColor : baseColor
        const color = hasColors ? ownColor : undefined
        const id = `${index}${token.text}`
        if (!onWordPress || !token.isWord) {
          return (
            <AppText key={id} style={color !== undefined && { color }}>
              {token.text}
            </AppText>
          )
        }
        const context = segments[token.sentenceIndex]?.join('') ?? key
        return <TappableWord key={id} token={token.text} context={context} color={color} onWordPress={onWordPress} />
      })}
    </AppText>
  )
}

/**
 * Returns for each token whether it is highlighted. Spaces and punctuation are highlighted like the word before them.
 */
export function highlightInOrder(tokens: Pick<WordToken, 'text'>[], highlightedTokens: string[], language?: string) {
  const formOf = (word: string) => normalizeForHighlight(word, language)
  const remainingCounts = new Map<string, number>()
  for (const form of highlightedTokens.map(formOf)) {
    if (form) remainingCounts.set(form, (remainingCounts.get(form) ?? 0) + 1)
  }
  let highlighted = false
  return tokens.map(({ text }) => {
    const form = formOf(text)
    if (!form) return highlighted
    const count = remainingCounts.get(form) ?? 0
    if (count > 0) remainingCounts.set(form, count - 1)
    highlighted = count > 0
    return highlighted
  })
}
