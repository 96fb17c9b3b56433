import { StyleSheet, View } from 'react-native'
import { useAuth } from '@/core/account/useAuth'
import { fetchRomanization, fetchTranslation } from '@/core/api/language'
import type { Voice } from '@/core/constants'
import { useRomanizationEnabled } from '@/core/stores/useUserPreferencesStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { AppText } from '@/design/AppText'
import { CircularLoader } from '@/design/CircularLoader'
import { Icon, type IconName } from '@/design/Icon'
import { PressableFeedback } from '@/design/PressableFeedback'
import { colors, spacing, textStyles } from '@/design/tokens'
import { PlayingStatus, usePlayAudio } from '@/voice/usePlayAudio'
import { SpeakerIcon } from '../SpeakerIcon'
import { useSupportingLine } from '../supporting/useSupportingLine'
import type { TranscriptRowProps } from '../TranscriptMessageRow'

const ICON_SIZE = 20

/** The tutor's name, and what the learner can do with what it said. */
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

function LanguageButtons({ message, actions, language, voice, ...playback }: LanguageButtonsProps) {
  const { t, nativeLanguage } = useLocalization()
  const romanizes = useRomanizationEnabled(language)
  const { id, text, translation, showTranslation = false, romanization, showRomanization = false } = message
  const request = { text, language, nativeLanguage }
  const translate = useSupportingLine({
    value: translation,
    shown: showTranslation,
    fetch: () => fetchTranslation(request),
    set: (value) => actions.setTranslation(id, value),
    toggle: () => actions.toggleTranslation(id),
    failure: '[transcript] fetchTranslation failed',
  })
  const romanize = useSupportingLine({
    value: romanization,
    shown: showRomanization,
    fetch: () => fetchRomanization(request),
    set: (value) => actions.setRomanization(id, value),
    toggle: () => actions.toggleRomanization(id),
    failure: '[transcript] fetchRomanization failed',
  })
  const speech = useRowSpeech(id, playback)
  return (
    <>
      <LineButton
        icon="translate"
        label={t('accessibility.translate')}
        line={translate}
        shown={showTranslation}
        disabled={text === ''}
      />
      {romanizes && (
        <LineButton
          icon="textFormat"
          label={t('accessibility.romanize')}
          line={romanize}
          shown={showRomanization}
          disabled={text === ''}
        />
      )}
      <PressableFeedback
        aria-label={t('accessibility.listen')}
        disabled={text === '' || speech.status === PlayingStatus.LOADING}
        hitSlop={spacing[8]}
        onPress={() => speech.play(text, language, voice)}
      >
        <SpeakerIcon
          status={speech.status}
          size={ICON_SIZE}
          color={speech.status === PlayingStatus.DEFAULT ? colors.content.secondary : colors.content.accent}
        />
      </PressableFeedback>
    </>
  )
}

type LineButtonProps = {
  icon: IconName
  label: string
  line: ReturnType<typeof useSupportingLine>
  shown: boolean
  disabled: boolean
}

function LineButton({ icon, label, line, shown, disabled }: LineButtonProps) {
  return (
    <PressableFeedback
      aria-label={label}
      aria-pressed={shown}
      disabled={disabled || line.loading}
      hitSlop={spacing[8]}
      onPress={line.press}
    >
      {line.loading ? (
        <CircularLoader size={ICON_SIZE} color={colors.content.accent} />
      ) : (
        <Icon name={icon} size={ICON_SIZE} color={shown ? colors.content.accent : colors.content.secondary} />
      )}
    </PressableFeedback>
  )
}

/** The row that speaks: one in the whole app. */
let speakingId: string | null = null

type Playback = Pick<TranscriptRowProps, 'onPlaybackChange' | 'onCancelOngoingResponse'>

function useRowSpeech(id: string, { onPlaybackChange, onCancelOngoingResponse }: Playback) {
  const { playTTS, status } = usePlayAudio()

  async function play(text: string, language: string, voice: Voice) {
    if (status !== PlayingStatus.DEFAULT || speakingId !== null) return
    speakingId = id
    onCancelOngoingResponse?.()
    onPlaybackChange?.(true)
    await playTTS(text, language, voice)
    speakingId = null
    onPlaybackChange?.(false)
  }
  return { play, status }
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', marginTop: spacing[16] },
  buttons: { flexDirection: 'row', alignItems: 'center', gap: spacing[24] },
})
