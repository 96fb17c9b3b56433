/*
 * Draws one message of the transcript in a bubble: the learner's on the right with the text alone,
 * the tutor's with a translation, a romanization and a footer. The tutor's row holds the state of
 * both supporting lines and hands it to the bubble, which displays them, and to the footer. Both
 * kinds of row share the same text component, which decides whether words can show information.
 */
import { memo } from 'react'
import { StyleSheet } from 'react-native'
import Animated from 'react-native-reanimated'
import type { Voice } from '@/core/constants'
import { useLocalization } from '@/core/texts/useLocalization'
import { AppText } from '@/design/text/AppText'
import { spacing, tabletStyles, textStyles } from '@/design/tokens'
import { isTablet } from '@/design/type'
import { Unfold } from '@/words/supporting/Unfold'
import { type SupportingLine, useSupportingLine } from '@/words/supporting/useSupportingLine'
import { WordInfoText } from '@/words/WordInfoText'
import { BrimoBubbleFooter } from './BrimoBubbleFooter'
import { TranscriptBubble } from './TranscriptBubble'
import type { TranscriptRowProps } from './TranscriptRowProps'

/**
 * One message of the transcript. Memoized by hand, because the list would otherwise render all rows with each new
 * word.
 */
export const TranscriptMessageRow = memo(function TranscriptMessageRow(row: TranscriptRowProps) {
  const { message, language, voice, entering } = row
  // The tutor's row is a component of its own, so that its two `useSupportingLine` hooks run in
  // tutor rows only and this function calls no hooks conditionally.
  if (message.role === 'brimo') return <BrimoMessageRow {...row} />
  return (
    <Animated.View entering={entering} style={[styles.user, isTablet && tabletStyles.compactColumnRight]}>
      <TranscriptBubble>
        <BubbleText text={message.text} language={language} voice={voice} />
      </TranscriptBubble>
    </Animated.View>
  )
})

function BrimoMessageRow(row: TranscriptRowProps) {
  const { language, voice, entering } = row
  const { text } = row.message
  // Hooks cannot be skipped, so a row without a language still builds a source, with an empty
  // `language`.
  const source = { text, language: language ?? '', source: 'transcript' }
  const translation = useSupportingLine('fetchTranslation', source)
  const romanization = useSupportingLine('fetchRomanization', source)
  return (
    <Animated.View entering={entering} style={[styles.brimo, isTablet && tabletStyles.compactColumnLeft]}>
      <TranscriptBubble
        type="brimo"
        supporting={
          <>
            <SupportingText line={romanization} />
            <SupportingText line={translation} />
          </>
        }
        footer={<BrimoBubbleFooter {...row} translation={translation} romanization={romanization} />}
      >
        <BubbleText text={text} language={language} voice={voice} />
      </TranscriptBubble>
    </Animated.View>
  )
}

function SupportingText({ line: { value, shown } }: { line: SupportingLine }) {
  // Most messages never show a line. Leave out `Unfold` then, because it measures its content.
  if (value === undefined) return null
  // A line that has a value but is not shown stays mounted here with `open` false, so hiding it
  // does not remove its text.
  return (
    <Unfold open={shown}>
      <AppText variant="bodyTextS" style={[textStyles.secondary, styles.supporting]}>
        {value}
      </AppText>
    </Unfold>
  )
}

function BubbleText({ text, language, voice }: { text: string; language?: string; voice?: Voice }) {
  const { t } = useLocalization()
  // This check comes first, so an empty message shows the notice even when `language` and `voice`
  // are missing.
  if (!text) return <AppText style={textStyles.secondary}>{t('speak.transcript.unavailable')}</AppText>
  // Returns a bare string, so the parent must place its children inside a text component.
  if (!language || !voice) return text
  return <WordInfoText text={text} language={language} voice={voice} />
}

const styles = StyleSheet.create({
  supporting: { paddingTop: spacing[8] },
  user: { alignItems: 'flex-end', marginVertical: spacing[8] },
  brimo: { marginRight: spacing[40], marginVertical: spacing[8] },
})
