/*
 * Shows the text of a piece of feedback in a coloured box. Without a correction this is one fixed
 * sentence of praise. With one, it is the explanation, preceded by the improved answer if there is
 * one, which can be played aloud and is split into segments. The colours come from
 * `FEEDBACK_LOOKS`, so the box matches the badge that opens it.
 */
import { StyleSheet, View } from 'react-native'
import type { Feedback } from '@/core/records/conversation'
import { useLocalization } from '@/core/texts/useLocalization'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { usePlayAudio } from '@/voice/playback/usePlayAudio'
import { Divider } from '../controls/Divider'
import { StyledText } from '../controls/StyledText'
import { PlaybackIcon } from '../words/PlaybackIcon'
import { SegmentedText } from '../words/SegmentedText'
import { FEEDBACK_LOOKS } from './FeedbackBadge'
import type { MessageProps } from './MessageProps'

/**
 * Picked from `MessageProps`, so that these three keep the same types as in the message that
 * passes them on.
 */
type FeedbackContentProps = Pick<MessageProps, 'language' | 'voice' | 'lookupSegments'> & {
  feedback: Feedback
}

export function FeedbackContent({ feedback, language, voice, lookupSegments }: FeedbackContentProps) {
  const { t } = useLocalization()
  // Called before the early return, because hooks must run in the same order in each render, even
  // when the praise needs no audio. `status` drives the playback icon.
  const { playTTS, status } = usePlayAudio()
  if (!feedback.show_correction) {
    return (
      <View style={[styles.box, { backgroundColor: FEEDBACK_LOOKS.perfect.background }]}>
        <StyledText type="small" color="green">
          {t('speak.conversation.feedback.perfectResponse')}
        </StyledText>
      </View>
    )
  }
  // The improved answer can be missing or empty. Then the play button, the sentence and the
  // divider are all left out, and the explanation stands alone. The same string is spoken, looked
  // up and displayed, so the segments belong to exactly the text on screen.
  const { improved_response: improved, explanation } = feedback
  const { color, background } = FEEDBACK_LOOKS.correction
  return (
    <View style={[styles.box, { backgroundColor: background }]}>
      {improved && (
        <>
          <View style={styles.improved}>
            <PressableFeedback
              aria-label={t('accessibility.listen')}
              onPress={() => playTTS(improved, language, voice)}
            >
              <PlaybackIcon status={status} size={24} color={color} />
            </PressableFeedback>
            <SegmentedText
              segments={lookupSegments(improved)}
              language={language}
              voice={voice}
              color="orange"
              style={styles.text}
            >
              {improved}
            </SegmentedText>
          </View>
          <Divider small color={color} />
        </>
      )}
      <StyledText type="small" color="orange">
        {explanation}
      </StyledText>
    </View>
  )
}

/**
 * `flex: 1` gives the sentence the width beside the play button, so that long answers wrap inside
 * the box.
 */
const styles = StyleSheet.create({
  box: { gap: 10, padding: 16, borderRadius: 20 },
  improved: { flexDirection: 'row', gap: 10 },
  text: { flex: 1 },
})
