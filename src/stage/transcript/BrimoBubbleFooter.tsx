import { StyleSheet, View } from 'react-native'
import { useAuth } from '@/core/account/useAuth'
import { fetchRomanization, fetchTranslation } from '@/core/api/language'
import type { Voice } from '@/core/constants'
import { captureError } from '@/core/report'
import { useRomanizationEnabled } from '@/core/stores/useUserPreferencesStore'
import { useLocalization, useNeedsTranslation } from '@/core/texts/useLocalization'
import { AppText } from '@/design/AppText'
import { Icon } from '@/design/Icon'
import { PressableFeedback } from '@/design/PressableFeedback'
import { colors, spacing, textStyles } from '@/design/tokens'
import { PlayingStatus, usePlayAudio } from '@/voice/usePlayAudio'
import { ListenButton } from '@/words/ListenButton'
import { SupportingLineButton } from '@/words/supporting/SupportingLineButton'
import { useSupportingLine } from '@/words/supporting/useSupportingLine'
import type { TranscriptRowProps } from './TranscriptMessageRow'

const ICON_SIZE = 20

/** The tutor's name, and the buttons to translate, romanize, hear and report its message. */
export function BrimoBubbleFooter(row: TranscriptRowProps) {
  const { text } = row.message
  const { onReport } = row
  const { user } = useAuth()
  const { t } = useLocalization()
  return (
    <View style={styles.row}>
      <AppText variant="bodyLabelM" style={textStyles.secondary}>
        {t('common.brimo')}
      </AppText>
      <View style={styles.buttons}>
        {user && row.language && row.voice && <LanguageButtons {...row} language={row.language} voice={row.voice} />}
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

type LanguageButtonsProps = TranscriptRowProps & Required<Pick<TranscriptRowProps, 'language' | 'voice'>>

function LanguageButtons({ message, actions, language, voice, onCancelOngoingResponse }: LanguageButtonsProps) {
  const { t, nativeLanguage } = useLocalization()
  const needsTranslation = useNeedsTranslation(language)
  const isRomanizationEnabled = useRomanizationEnabled(language)
  const { id, text, translation, showTranslation = false, romanization, showRomanization = false } = message
  const request = { text, language, nativeLanguage }
  const translate = useSupportingLine({
    value: translation,
    shown: showTranslation,
    fetch: () => fetchTranslation(request),
    set: (value) => actions.setTranslation(id, value),
    toggle: () => actions.toggleTranslation(id),
    onFailure: (error) => captureError('[transcript] fetchTranslation failed', error),
  })
  const romanize = useSupportingLine({
    value: romanization,
    shown: showRomanization,
    fetch: () => fetchRomanization(request),
    set: (value) => actions.setRomanization(id, value),
    toggle: () => actions.toggleRomanization(id),
    onFailure: (error) => captureError('[transcript] fetchRomanization failed', error),
  })
  const speech = useRowSpeech(onCancelOngoingResponse)
  const isEmpty = text === ''
  const buttonStyleProps = (active: boolean) => ({
    size: ICON_SIZE,
    color: active ? colors.content.accent : colors.content.secondary,
  })
  return (
    <>
      {needsTranslation && (
        <SupportingLineButton
          {...buttonStyleProps(showTranslation)}
          icon="translate"
          label={t('accessibility.translate')}
          line={translate}
          shown={showTranslation}
          disabled={isEmpty}
        />
      )}
      {isRomanizationEnabled && (
        <SupportingLineButton
          {...buttonStyleProps(showRomanization)}
          icon="textFormat"
          label={t('accessibility.romanize')}
          line={romanize}
          shown={showRomanization}
          disabled={isEmpty}
        />
      )}
      <ListenButton
        {...buttonStyleProps(speech.status !== PlayingStatus.DEFAULT)}
        status={speech.status}
        disabled={isEmpty || speech.status === PlayingStatus.LOADING}
        onPress={() => speech.play(text, language, voice)}
      />
    </>
  )
}

/** True while a message is being read aloud. Other rows cannot start then. */
let isAnyRowPlaying = false

function useRowSpeech(onCancelOngoingResponse?: () => void) {
  const { playTTS, status } = usePlayAudio()

  async function play(text: string, language: string, voice: Voice) {
    if (status !== PlayingStatus.DEFAULT || isAnyRowPlaying) return
    isAnyRowPlaying = true
    onCancelOngoingResponse?.()
    await playTTS(text, language, voice)
    isAnyRowPlaying = false
  }
  return { play, status }
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', marginTop: spacing[16] },
  buttons: { flexDirection: 'row', alignItems: 'center', gap: spacing[24] },
})
