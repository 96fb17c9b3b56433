/*
 * Renders a text as a row of tokens inside one text element, so that it wraps like ordinary prose
 * while its words can be tapped. `markTokens` combines the text with its segments and flags each
 * token; words become tappable and the rest stays inert. A tap passes the word, its sentence, the
 * language and the voice to the vocabulary modal.
 */
import type { ComponentProps } from 'react'
import type { Voice } from '@/core/constants'
import { directionMark } from '@/core/wordOrder'
import { stripMarkdownBold } from '@/core/words'
import type { Segments } from '@/words/tokenizeWords'
import { StyledText } from '../controls/StyledText'
import { markTokens } from './markTokens'
import { type Mask, NonWordToken, TappableWord } from './TappableWord'
import { useVocabModal } from './useVocabModal'

type SegmentedTextProps = Omit<ComponentProps<typeof StyledText>, 'children'> & {
  /** The text. `markedOptions` sets the look of the parts between "**". */
  children: string
  /**
   * Grouped by sentence: the outer index is the `sentenceIndex` of a token, and the inner parts
   * join to the sentence.
   */
  segments: Segments | undefined
  language: string
  voice: Voice
  highlightedTokens?: string[]
  markedOptions?: { isBold: boolean; isMasked?: Mask }
}

/** A text in which a tap on a word explains it. It is plain text until `segments` has loaded. */
export function SegmentedText({
  children: text,
  segments,
  language,
  voice,
  highlightedTokens,
  markedOptions,
  ...props
}: SegmentedTextProps) {
  const open = useVocabModal((modal) => modal.open)
  // An empty array counts as not loaded too. The hidden parts must be blanked even here, or the
  // answer would show until the segments arrive. The lazy `.*?` treats each pair of marks
  // separately: "a **big** red **dog**" becomes "a ____ red ____", whereas a greedy match would
  // swallow "red" as well. The blank has four underscores for any word, so it does not give away
  // the length.
  if (!segments?.length) {
    const plainText = markedOptions?.isMasked?.hidden ? text.replace(/\*\*.*?\*\*/g, '____') : stripMarkdownBold(text)
    return <StyledText {...props}>{plainText}</StyledText>
  }
  return (
    <StyledText {...props}>
      {directionMark(text)}
      {markTokens(text, segments, language, highlightedTokens).map(
        ({ text: token, isWord, isHighlighted, isMarked, sentenceIndex }, index) => {
          // The index keeps repeated words apart, such as "0the" and "4the". The token in the key
          // gives a fresh component when the word at a position changes, so a pressed state does
          // not carry over.
          const key = `${index}${token}`
          if (!isWord) return <NonWordToken key={key} token={token} isHighlighted={isHighlighted} />
          const context = segments[sentenceIndex]?.join('') ?? ''
          return (
            <TappableWord
              key={key}
              token={token}
              isHighlighted={isHighlighted}
              isBold={isMarked && markedOptions?.isBold}
              mask={isMarked ? markedOptions?.isMasked : undefined}
              onPress={() => open({ word: token, context, language, voice })}
            />
          )
        },
      )}
    </StyledText>
  )
}
