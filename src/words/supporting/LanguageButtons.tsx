/*
 * Renders up to three icon buttons for one text: two that toggle a supporting line, and one that
 * plays the speech. The state belongs to the caller, so the effect of a press comes back through
 * the translation, romanization and speech props. The first two buttons depend on the language and
 * the learner's settings, the last one doesn't.
 */
import type { Voice } from '@/core/constants'
import { useRomanizationEnabled } from '@/core/stores/useUserPreferencesStore'
import { useLocalization, useNeedsTranslation } from '@/core/texts/useLocalization'
import { Icon, type IconName } from '@/design/icons/Icon'
import { CircularLoader } from '@/design/loading/CircularLoader'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { colors, spacing } from '@/design/tokens'
import { PlayingStatus, type usePlayAudio } from '@/voice/playback/usePlayAudio'
import { ListenButton } from '../ListenButton'
import type { SupportingLine } from './useSupportingLine'

type Props = {
  text: string
  language: string
  voice: Voice
  translation: SupportingLine
  romanization: SupportingLine
  size: number
  /** Colour of the icons that are not active. */
  color?: string
  speech: Pick<ReturnType<typeof usePlayAudio>, 'status' | 'playTTS'>
}

/** Buttons to translate, romanize and hear a text. */
export function LanguageButtons({ text, language, voice, translation, romanization, speech, size, ...props }: Props) {
  const { color = colors.content.accent } = props
  const { t } = useLocalization()
  const needsTranslation = useNeedsTranslation(language)
  const isRomanizationEnabled = useRomanizationEnabled(language)
  // Goes to all three buttons. ListenButton sets color again after the spread, so its own value
  // wins: the accent colour whenever the status isn't DEFAULT.
  const look = { size, color, disabled: text === '' }
  // With a fragment, the buttons are direct children of the caller's container, which decides on
  // their direction and gap.
  return (
    <>
      {needsTranslation && (
        <LineButton {...look} icon="translate" label={t('accessibility.translate')} line={translation} />
      )}
      {isRomanizationEnabled && (
        <LineButton {...look} icon="textFormat" label={t('accessibility.romanize')} line={romanization} />
      )}
      <ListenButton
        {...look}
        color={speech.status === PlayingStatus.DEFAULT ? color : colors.content.accent}
        status={speech.status}
        onPress={() => void speech.playTTS(text, language, voice)}
      />
    </>
  )
}

type LineButtonProps = {
  icon: IconName
  label: string
  line: SupportingLine
  size: number
  /**
   * Applies only while the line is hidden. A shown line and the loading indicator have the accent
   * colour.
   */
  color: string
  /**
   * Combined with line.loading, so that another tap can't call press again during a fetch.
   */
  disabled: boolean
}

/** Shows and hides a translation or romanization. While that is being fetched, the icon is a loading indicator. */
function LineButton({ icon, label, line, size, color, disabled }: LineButtonProps) {
  return (
    <PressableFeedback
      aria-label={label}
      aria-pressed={line.shown}
      disabled={disabled || line.loading}
      hitSlop={spacing[8]}
      onPress={line.press}
    >
      {line.loading ? (
        <CircularLoader size={size} color={colors.content.accent} />
      ) : (
        <Icon name={icon} size={size} color={line.shown ? colors.content.accent : color} />
      )}
    </PressableFeedback>
  )
}
