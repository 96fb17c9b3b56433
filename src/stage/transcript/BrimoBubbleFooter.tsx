/*
 * Draws the row below a tutor's message: the name on one side and, when their conditions are met,
 * the language and menu buttons on the other. Speech passes through `useRowSpeech`, which adds a
 * lock shared between rows to the playback hook. A press first takes the lock, then cancels the
 * ongoing response and then plays the text.
 */
import { StyleSheet, View } from 'react-native'
import { useAuth } from '@/core/account/useAuth'
import { useLocalization } from '@/core/texts/useLocalization'
import { Icon } from '@/design/icons/Icon'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { AppText } from '@/design/text/AppText'
import { colors, spacing, textStyles } from '@/design/tokens'
import { PlayingStatus, usePlayAudio } from '@/voice/playback/usePlayAudio'
import { LanguageButtons } from '@/words/supporting/LanguageButtons'
import type { SupportingLine } from '@/words/supporting/useSupportingLine'
import type { TranscriptRowProps } from './TranscriptRowProps'

const ICON_SIZE = 20

type Props = TranscriptRowProps & { translation: SupportingLine; romanization: SupportingLine }

/** The tutor's name, and the buttons to translate, romanize, hear and report its message. */
export function BrimoBubbleFooter({ message: { text }, language, voice, onReport, ...row }: Props) {
  const { user } = useAuth()
  const { t } = useLocalization()
  const speech = useRowSpeech(row.onCancelOngoingResponse)
  return (
    <View style={styles.row}>
      <AppText variant="bodyLabelM" style={textStyles.secondary}>
        {t('common.brimo')}
      </AppText>
      <View style={styles.buttons}>
        {user && language && voice && (
          <LanguageButtons
            text={text}
            language={language}
            voice={voice}
            translation={row.translation}
            romanization={row.romanization}
            speech={speech}
            size={ICON_SIZE}
            color={colors.content.secondary}
          />
        )}
        {onReport && text !== '' && (
          <PressableFeedback
            aria-label={t('new.conversation.messageActions.moreActions')}
            hitSlop={spacing[8]}
            onPress={() => onReport(text)}
          >
            <Icon name="dotsHorizontal" size={ICON_SIZE} color={colors.content.secondary} />
          </PressableFeedback>
        )}
      </View>
    </View>
  )
}

/** True while a message is being read aloud. Other rows cannot start then. */
let isAnyRowPlaying = false

/**
 * Has the return type of `usePlayAudio`, so the buttons can use it without knowing about the lock.
 */
function useRowSpeech(onCancelOngoingResponse?: () => void): ReturnType<typeof usePlayAudio> {
  const { playTTS, status } = usePlayAudio()
  return {
    status,
    async playTTS(...speech) {
      // `status` belongs to this row and dates from its last render. The module variable covers
      // the other rows and is current at the moment of the press.
      if (status !== PlayingStatus.DEFAULT || isAnyRowPlaying) return
      // Must be set before the `await`. Otherwise a press in another row could pass the check
      // while this one is waiting.
      isAnyRowPlaying = true
      // Comes after the check, so that an ignored press does not cut off the tutor.
      onCancelOngoingResponse?.()
      await playTTS(...speech)
      isAnyRowPlaying = false
    },
  }
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', marginTop: spacing[16] },
  buttons: { flexDirection: 'row', alignItems: 'center', gap: spacing[24] },
})
