import { StyleSheet, View } from 'react-native'
import { arrangeWords, type Phrase } from '@/core/wordOrder'
import { normalizeForHighlight, segmentKey } from '@/core/words'
import { AppText } from '@/design/text/AppText'
import { primitive, spacing } from '@/design/tokens'
import type { TextVariant } from '@/design/type'
import { BlankPill } from './BlankPill'
import { splitWords } from './fill-blanks/splitWords'
import { endsWithOpeningMark } from './punctuation'
import { highlightInOrder } from './SegmentedText'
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
  const items = splitSegments(segments, language ? words : undefined).map(addSpace)
  const highlighted = highlightInOrder(items, highlightedTokens, language)
  const context = segments
    .map((segment) => (typeof segment === 'string' ? segment : (revealed[segment.id] ?? segment.answer)))
    .join('')
  const { flexDirection, phrases } = arrangeWords(
    items.map((item, index) => ({ ...item, isHighlighted: highlighted[index] })),
  )

  return (
    <View style={[styles.row, { flexDirection }]}>
      {phrases.flatMap(toRowItems).map(({ key, blank, text, shownText, isJoined, isHighlighted }) => {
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
        const color = (forceAll ? forceAll === 'highlight' : isHighlighted) ? highlightColor : baseColor
        const style = [styles.word, getMarginStyle({ text, isJoined }, flexDirection)]
        if (!onWordPress || isPunctuation(text)) {
          return (
            <AppText key={key} variant={variant} style={[style, { color }]}>
              {shownText}
            </AppText>
          )
        }
        return (
          <TappableWord
            key={key}
            token={shownText}
            context={context}
            color={color}
            variant={variant}
            style={style}
            onWordPress={() => onWordPress(trimPunctuation(text), context)}
          />
        )
      })}
    </View>
  )
}

const isPunctuation = (text: string) => !normalizeForHighlight(text)

const trimPunctuation = (word: string) => word.replace(/^\p{P}+|\p{P}+$/gu, '')

function getMarginStyle(
  { text, isJoined }: Pick<RowItem, 'text' | 'isJoined'>,
  flexDirection: keyof typeof MARGIN_STYLES,
) {
  const { joined, opening, closing } = MARGIN_STYLES[flexDirection]
  if (!isPunctuation(text)) return isJoined && joined
  return endsWithOpeningMark(text) ? opening : closing
}

/** Adds the space after an item, which `arrangeWords` needs. */
const addSpace = (item: RowItem, index: number, items: RowItem[]) =>
  items[index + 1]?.isJoined ? item : { ...item, text: `${item.text} ` }

/**
 * Joins the words of a phrase into one item. With a blank among them they stay separate, from the last to the first,
 * because they run against the row. Punctuation at the end of the phrase follows the row, so it stays last.
 * `shownText` can begin with a direction mark, `text` can't.
 */
function toRowItems<Item extends RowItem>(phrase: Phrase<Item>) {
  const words = phrase.words.map((word) => ({ ...word, text: word.text.trim(), shownText: word.text.trim() }))
  if (words.some(({ blank }) => blank)) {
    const endOfWords = words.findLastIndex(({ text }) => !isPunctuation(text)) + 1
    return [...words.slice(0, endOfWords).reverse(), ...words.slice(endOfWords)]
  }
  const text = phrase.words.map((word) => word.text).join('')
  return words.slice(0, 1).map((word) => ({ ...word, text: text.trim(), shownText: phrase.text.trim() }))
}

/** `text`: the word, or the answer of the blank. */
type RowItem = { key: string; text: string; isJoined?: boolean; blank?: BlankSegment }

function splitSegments(segments: FillBlanksPrompt['segments'], words?: Map<string, Segments>): RowItem[] {
  return segments.flatMap((segment, index): RowItem[] => {
    if (typeof segment !== 'string') return [{ key: segment.id, text: segment.answer, blank: segment }]
    const tokens = words?.get(segmentKey(segment))?.flat()
    return splitWords(segment, tokens).map((word, place) => ({ key: `${index}-${place}`, ...word }))
  })
}

const GAP = spacing[8]

const styles = StyleSheet.create({
  row: {
    maxWidth: '100%',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'center',
    gap: GAP,
  },
  word: { maxWidth: '100%' },
})

/** Styles that reduce the gap before a joined word, and between a blank and a punctuation mark beside it. */
const MARGIN_STYLES = {
  row: StyleSheet.create({
    joined: { marginLeft: -GAP },
    opening: { marginRight: -GAP / 2 },
    closing: { marginLeft: -GAP / 2 },
  }),
  'row-reverse': StyleSheet.create({
    joined: { marginRight: -GAP },
    opening: { marginLeft: -GAP / 2 },
    closing: { marginRight: -GAP / 2 },
  }),
}
