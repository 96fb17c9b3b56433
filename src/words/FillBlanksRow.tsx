import { StyleSheet, View } from 'react-native'
import { normalizeForHighlight, segmentKey } from '@/core/words'
import { AppText } from '@/design/AppText'
import { primitive, spacing } from '@/design/tokens'
import type { TextVariant } from '@/design/type'
import { BlankPill } from './BlankPill'
import { splitWords } from './fill-blanks/splitWords'
import { endsWithOpeningMark } from './punctuation'
import { TappableWord } from './TappableWord'
import type { Segments } from './tokenizeWords'
import { useSegmentsBatch } from './useSegments'

export type BlankSegment = {
  /** Unique within the sentence. */
  id: string
  answer: string
}

/** A sentence in which some parts are blanks. */
export type FillBlanksPrompt = {
  segments: (string | BlankSegment)[]
}

type Props = FillBlanksPrompt & {
  variant: TextVariant
  /** The texts to show in the blanks, by blank id. All other blanks contain dots. */
  revealed: Record<string, string>
  language?: string
  /** Words to highlight, wherever they occur. */
  highlightedTokens?: string[]
  forceAll?: 'highlight' | 'base'
  baseColor?: string
  highlightColor?: string
  onWordPress?: (word: string, context: string) => void
}

export function FillBlanksRow({
  variant,
  segments,
  revealed,
  language,
  highlightedTokens = [],
  forceAll,
  baseColor = primitive.neutrals.black,
  highlightColor = primitive.brand.blue,
  onWordPress,
}: Props) {
  const texts = segments.filter((segment) => typeof segment === 'string')
  const words = useSegmentsBatch(texts, language)
  const items = highlightItems(rowItems(segments, language ? words : undefined), highlightedTokens)
  const context = items
    .map((item) => (item.blank ? (revealed[item.blank.id] ?? item.blank.answer) : item.word))
    .join(' ')

  return (
    <View style={styles.row}>
      {items.map(({ key, blank, word, highlighted }) => {
        if (blank) {
          return (
            <BlankPill
              key={key}
              variant={variant}
              answer={blank.answer}
              value={revealed[blank.id]}
              isWrong={forceAll === 'base'}
              context={context}
              onWordPress={onWordPress}
            />
          )
        }
        const isHighlighted = forceAll ? forceAll === 'highlight' : highlighted
        const color = isHighlighted ? highlightColor : baseColor
        const isMark = !normalizeForHighlight(word)
        if (onWordPress && !isMark) {
          return (
            <TappableWord
              key={key}
              token={word}
              context={context}
              color={color}
              variant={variant}
              style={styles.word}
              onWordPress={onWordPress}
            />
          )
        }
        return (
          <AppText key={key} variant={variant} style={[styles.word, isMark && markStyle(word), { color }]}>
            {word}
          </AppText>
        )
      })}
    </View>
  )
}

type RowItem = { key: string; word: string; blank?: BlankSegment }

export function rowItems(segments: FillBlanksPrompt['segments'], words?: Map<string, Segments>): RowItem[] {
  return segments.flatMap((segment, index) => {
    if (typeof segment !== 'string') return [{ key: segment.id, word: '', blank: segment }]
    const tokens = words?.get(segmentKey(segment))?.flat()
    return splitWords(segment, tokens).map((word, place) => ({ key: `${index}-${place}`, word }))
  })
}

/**
 * Adds to each item whether it is highlighted. Punctuation is highlighted like the word before it, unless there is a
 * blank between them.
 */
export function highlightItems(items: RowItem[], highlightedTokens: string[]) {
  const forms = new Set(highlightedTokens.map(normalizeForHighlight).filter(Boolean))
  let highlighted = false
  return items.map((item) => {
    const form = normalizeForHighlight(item.word)
    if (item.blank) highlighted = false
    else if (form) highlighted = forms.has(form)
    return { ...item, highlighted }
  })
}

/** Moves punctuation closer to the blank before or after it. */
const markStyle = (mark: string) => (endsWithOpeningMark(mark) ? styles.opening : styles.closing)

const styles = StyleSheet.create({
  row: {
    maxWidth: '100%',
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing[8],
  },
  word: { maxWidth: '100%' },
  opening: { marginRight: -spacing[4] },
  closing: { marginLeft: -spacing[4] },
})
