/*
 * Shows one message of the learner, aligned to the right, with a feedback badge beside the bubble
 * and the feedback itself unfolding below. The badge does not control the unfolding part directly:
 * it writes to a store outside the component, and the message reads its own entry from there.
 * Messages open and close independently of each other.
 */
import { StyleSheet, View } from 'react-native'
import { create } from 'zustand'
import { useLocalization } from '@/core/texts/useLocalization'
import { LoadingDots } from '@/design/loading/LoadingDots'
import { useLongWordStyle } from '@/design/text/useLongWordStyle'
import { Unfold } from '@/words/supporting/Unfold'
import { classicColors } from '../controls/colors'
import { fontStyles } from '../controls/fonts'
import { StyledText } from '../controls/StyledText'
import { SegmentedText } from '../words/SegmentedText'
import { FeedbackBadge } from './FeedbackBadge'
import { FeedbackContent } from './FeedbackContent'
import type { MessageProps } from './MessageProps'

/** Width of the margins, the padding and the badge beside a message. */
const RESERVED_WIDTH = 215

/** Whether the feedback on a message is open. Not kept in the component, because closing the transcript unmounts it. */
const useOpenFeedback = create<Record<string, boolean>>(() => ({}))

/**
 * `addGreyBorder` is also passed to this component but not read, so the coloured bubble looks the
 * same on every background.
 */
export function UserMessage({ message, mode, convoId, language, voice, lookupSegments }: MessageProps) {
  const { t } = useLocalization()
  // `text` and `isFinal` choose the content of the bubble. Text is shown as soon as there is some,
  // final or not. An empty message shows loading dots until it is final, and after that a note
  // that the text is unavailable.
  const { id, text, isFinal, feedback } = message
  // The store is shared by all conversations, so the key names the mode and the conversation
  // besides the message.
  const key = `${mode} ${convoId} ${id}`
  // A message that was never toggled has no entry and counts as closed. The badge sets a single
  // key, and zustand merges it into the record, so the other messages keep their state.
  const isFeedbackOpen = useOpenFeedback((open) => open[key]) ?? false
  const textStyle = useLongWordStyle(text, fontStyles.body, RESERVED_WIDTH)
  return (
    <View style={styles.message}>
      <StyledText type="label" style={styles.label}>
        {t('speak.conversation.you')}
      </StyledText>
      <View style={styles.line}>
        {feedback && (
          <FeedbackBadge
            feedback={feedback}
            open={isFeedbackOpen}
            onPress={() => useOpenFeedback.setState({ [key]: !isFeedbackOpen })}
          />
        )}
        <View style={styles.bubble}>
          {text ? (
            <SegmentedText
              segments={lookupSegments(text)}
              language={language}
              voice={voice}
              color="white"
              style={textStyle}
            >
              {text}
            </SegmentedText>
          ) : isFinal ? (
            <StyledText color="white" style={styles.unavailable}>
              {t('speak.transcript.unavailable')}
            </StyledText>
          ) : (
            <LoadingDots size={8} color="white" />
          )}
        </View>
      </View>
      {feedback && (
        <Unfold open={isFeedbackOpen}>
          <FeedbackContent feedback={feedback} language={language} voice={voice} lookupSegments={lookupSegments} />
        </Unfold>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  message: { alignSelf: 'flex-end', alignItems: 'flex-end', gap: 6, width: '75%' },
  label: { textAlign: 'right' },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  bubble: {
    flexShrink: 1,
    minHeight: 44,
    justifyContent: 'center',
    paddingHorizontal: 16,
    paddingVertical: 12,
    borderRadius: 20,
    backgroundColor: classicColors.primary,
  },
  unavailable: { opacity: 0.5 },
})
