import { memo } from 'react'
import { StyleSheet } from 'react-native'
import Animated, { type EntryOrExitLayoutType } from 'react-native-reanimated'
import type { Voice } from '@/core/constants'
import { useLocalization } from '@/core/texts/useLocalization'
import { AppText } from '@/design/AppText'
import { spacing, tabletStyles, textStyles } from '@/design/tokens'
import { isTablet } from '@/design/type'
import type { LiveTranscriptMessage } from '@/voice/useLiveTranscriptStore'
import { WordInfoText } from '@/words/WordInfoText'
import { BrimoBubbleFooter } from './BrimoBubbleFooter'
import { SupportingLines } from './SupportingLines'
import { TranscriptBubble } from './TranscriptBubble'

/** Functions with which a row changes its message in the store. */
export type TranscriptRowActions = {
  setTranslation: (id: string, text: string) => void
  toggleTranslation: (id: string) => void
  setRomanization: (id: string, text: string) => void
  toggleRomanization: (id: string) => void
}

export type TranscriptRowProps = {
  message: LiveTranscriptMessage
  actions: TranscriptRowActions
  language?: string
  voice?: Voice
  /** Stops the tutor before the text of a row is read aloud. */
  onCancelOngoingResponse?: () => void
  /** Lets the learner report the text. Without it, the row has no "more actions" button. */
  onReport?: (text: string) => void
  entering?: EntryOrExitLayoutType
}

/**
 * One message of the transcript. Memoized by hand, because the list would otherwise render all rows with each new
 * word.
 */
export const TranscriptMessageRow = memo(function TranscriptMessageRow(row: TranscriptRowProps) {
  const { message, language, voice, entering } = row
  const text = <BubbleText text={message.text} language={language} voice={voice} />
  if (message.role !== 'brimo') {
    return (
      <Animated.View entering={entering} style={[styles.user, isTablet && tabletStyles.compactColumnRight]}>
        <TranscriptBubble>{text}</TranscriptBubble>
      </Animated.View>
    )
  }
  return (
    <Animated.View entering={entering} style={[styles.brimo, isTablet && tabletStyles.compactColumnLeft]}>
      <TranscriptBubble
        type="brimo"
        supporting={<SupportingLines message={message} />}
        footer={<BrimoBubbleFooter {...row} />}
      >
        {text}
      </TranscriptBubble>
    </Animated.View>
  )
})

function BubbleText({ text, language, voice }: { text: string; language?: string; voice?: Voice }) {
  const { t } = useLocalization()
  if (!text) return <AppText style={textStyles.secondary}>{t('speak.transcript.unavailable')}</AppText>
  if (!language || !voice) return text
  return <WordInfoText text={text} language={language} voice={voice} />
}

const styles = StyleSheet.create({
  user: { alignItems: 'flex-end', marginVertical: spacing[8] },
  brimo: { marginRight: spacing[40], marginVertical: spacing[8] },
})
