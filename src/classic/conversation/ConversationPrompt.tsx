/*
 * Draws a card with a text and a row of buttons that act on it. Translation and romanization are
 * two separate supporting lines built from the same source; a toggle in the row switches each of
 * them, and the card shows the romanization above the text and the translation below it. The
 * speaker button plays the text, and its icon follows the playback status. While `loading` is
 * true, a loader replaces the texts and the card's own buttons are disabled, but the buttons
 * passed in by the parent are not.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import type { Voice } from '@/core/constants'
import { useRomanizationEnabled } from '@/core/stores/useUserPreferencesStore'
import { useLocalization, useNeedsTranslation } from '@/core/texts/useLocalization'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { usePlayAudio } from '@/voice/playback/usePlayAudio'
import { type SupportingLine, useSupportingLine } from '@/words/supporting/useSupportingLine'
import { useSegments } from '@/words/useSegments'
import { CircularLoader } from '../controls/CircularLoader'
import { classicColors } from '../controls/colors'
import { scaledFontSize } from '../controls/fonts'
import { type IoniconName, Ionicons } from '../controls/icons/Ionicons'
import { StyledText } from '../controls/StyledText'
import { PlaybackIcon } from '../words/PlaybackIcon'
import { SegmentedText } from '../words/SegmentedText'

const ICON_SIZE = scaledFontSize(24)

type ConversationPromptProps = {
  text: string
  /**
   * Language of `text`, not of the learner's interface. It also decides whether the buttons to
   * translate and romanize are offered at all.
   */
  language: string
  voice: Voice
  /** The text is still being fetched. */
  loading?: boolean
  /** Buttons to the right of the speaker button. */
  inlineExtraActions?: ReactNode
  /** A button at the right edge. */
  rightAction?: ReactNode
}

/** A text that the learner could say, with buttons to translate, romanize and hear it. */
export function ConversationPrompt({
  text,
  language,
  voice,
  loading = false,
  inlineExtraActions,
  rightAction,
}: ConversationPromptProps) {
  const { t } = useLocalization()
  const needsTranslation = useNeedsTranslation(language)
  // While loading, `text` may not be the final one yet, so it is withheld and no segments are made
  // from it.
  const segments = useSegments(loading ? undefined : text, language)
  const { playTTS, status } = usePlayAudio()
  const source = { text, language, source: 'ConversationPrompt' }
  // Both hooks run in every render, even if the matching toggle is not offered, because hooks must
  // not be called conditionally. What appears is decided by `shown` and by the conditions around
  // the toggles.
  const translation = useSupportingLine('fetchTranslation', source)
  const romanization = useSupportingLine('fetchRomanization', source)
  const isRomanizationEnabled = useRomanizationEnabled(language)
  return (
    <View style={styles.card}>
      {loading ? (
        <CircularLoader color={classicColors.black} showTrack />
      ) : (
        <View style={styles.texts}>
          {romanization.shown && (
            <StyledText type="small" style={styles.centered}>
              {romanization.value}
            </StyledText>
          )}
          <SegmentedText type="big" segments={segments} language={language} voice={voice} style={styles.centered}>
            {text}
          </SegmentedText>
          {translation.shown && (
            <StyledText type="small" style={styles.centered}>
              {translation.value}
            </StyledText>
          )}
        </View>
      )}
      <View style={styles.actions}>
        {needsTranslation && (
          <LineToggle icon="language" label={t('accessibility.translate')} line={translation} disabled={loading} />
        )}
        {isRomanizationEnabled && (
          <LineToggle icon="text" label={t('accessibility.romanize')} line={romanization} disabled={loading} />
        )}
        <PressableFeedback
          aria-label={t('accessibility.listen')}
          hitSlop={10}
          disabled={loading}
          onPress={() => playTTS(text, language, voice)}
        >
          <PlaybackIcon
            status={status}
            size={ICON_SIZE}
            color={status === 'playing' ? classicColors.black : classicColors.grey}
          />
        </PressableFeedback>
        {inlineExtraActions}
        {rightAction && <View style={styles.right}>{rightAction}</View>}
      </View>
    </View>
  )
}

type LineToggleProps = {
  icon: IoniconName
  label: string
  line: SupportingLine
  disabled: boolean
}

/**
 * Keeps no state of its own. `line.shown` sets the color and the pressed state, and the card uses
 * the same value to show the line, so button and text can't disagree.
 */
function LineToggle({ icon, label, line, disabled }: LineToggleProps) {
  return (
    <PressableFeedback
      aria-label={label}
      aria-pressed={line.shown}
      hitSlop={10}
      disabled={disabled}
      onPress={line.press}
    >
      <Ionicons name={icon} size={ICON_SIZE} color={line.shown ? classicColors.black : classicColors.grey} />
    </PressableFeedback>
  )
}

/**
 * `right` is positioned absolutely, so that an action at the edge does not push the other buttons
 * out of the centre. It relies on `actions` being as wide as the inside of the card; in return,
 * the row reserves no space for it, and many extra buttons could run into it.
 */
const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    alignSelf: 'center',
    gap: 16,
    width: '90%',
    maxWidth: 560,
    padding: 20,
    borderWidth: 2,
    borderStyle: 'dotted',
    borderColor: classicColors['light-grey-2'],
    borderRadius: 24,
    backgroundColor: 'rgba(255, 255, 255, 0.95)',
  },
  texts: { gap: 4 },
  centered: { textAlign: 'center' },
  actions: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 20, width: '100%' },
  right: { position: 'absolute', right: 0 },
})
