/*
 * Draws the two sides of a flash card inside one common frame. The front has the word with its
 * pronunciation and an example, the back has the translation and the tags. The frame turns taps
 * into `onFlip` and holds the buttons for going back and for saving the word. Which side is
 * visible is not decided here: the parent does that and reacts to the callbacks.
 */
import type { ReactNode } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import type { VocabItem } from '@/core/records/vocabulary'
import { useUserActiveLanguage } from '@/core/stores/useUserLanguagesStore'
import { useRomanizationEnabled, useTutorVoice } from '@/core/stores/useUserPreferencesStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { useIsVeryLowWindow } from '@/design/layout/useIsLowWindow'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { useLongWordStyle } from '@/design/text/useLongWordStyle'
import { usePracticeSpeech } from '@/vocabulary/practice/usePracticeSpeech'
import { PlayingStatus } from '@/voice/playback/usePlayAudio'
import { classicColors } from '../controls/colors'
import { fontStyles } from '../controls/fonts'
import { Ionicons } from '../controls/icons/Ionicons'
import { PressableHighlightFeedback } from '../controls/PressableHighlightFeedback'
import { SaveButton } from '../controls/SaveButton'
import { StyledText } from '../controls/StyledText'
import { PlaybackIcon } from '../words/PlaybackIcon'
import { TextPlayback } from '../words/TextPlayback'

/** Width of the margins and the padding beside a word. */
const RESERVED_WIDTH = 80

/**
 * `onFlip` belongs to the whole surface of the card and `goBack` to the button in its corner. Both
 * sides take the same props, so the parent can treat them alike.
 */
type FaceProps = {
  vocab: VocabItem
  onFlip: () => void
  goBack: () => void
}

/**
 * The callbacks are collected in `face` and passed through to the frame untouched, since the front
 * itself uses only the word.
 */
export function FrontFace({ vocab, ...face }: FaceProps) {
  const { t } = useLocalization()
  const language = useUserActiveLanguage()?.language ?? ''
  const voice = useTutorVoice()
  // The button below is disabled unless the status is the default one. So `toggle` only ever
  // starts the speech here, and a tap while it loads or plays does not stop it.
  const { status, toggle } = usePracticeSpeech(vocab.text)
  // The romanization is drawn inside the listen button, so tapping it plays the word too. Without
  // it, the icon alone is the button.
  const showsRomanization = useRomanizationEnabled(language)
  // The style is chosen for the length of the word and the width that is left beside the reserved
  // margins. `adjustsFontSizeToFit` below can shrink the text further if it does not fit in three
  // lines.
  const wordStyle = useLongWordStyle(vocab.text, fontStyles.vocabWord, RESERVED_WIDTH)
  return (
    <Face vocab={vocab} {...face}>
      <StyledText numberOfLines={3} adjustsFontSizeToFit style={[wordStyle, styles.centered]}>
        {vocab.text}
      </StyledText>
      <PressableHighlightFeedback
        aria-label={t('accessibility.listen')}
        disabled={status !== PlayingStatus.DEFAULT}
        onPress={toggle}
        style={styles.speech}
      >
        <PlaybackIcon status={status} size={24} />
        {showsRomanization && vocab.romanization && (
          <StyledText type="small" numberOfLines={3} style={styles.romanization}>
            {vocab.romanization}
          </StyledText>
        )}
      </PressableHighlightFeedback>
      {vocab.usage_context && (
        <View style={styles.context}>
          <StyledText type="bold">{t('vocab.practice.inContext')}</StyledText>
          <TextPlayback
            text={vocab.usage_context}
            translation={vocab.usage_context_translation}
            language={language}
            voice={voice}
          />
        </View>
      )}
    </Face>
  )
}

/**
 * Has no speech of its own. The fallback text appears only if the translation is null or
 * undefined, because `??` keeps an empty string.
 */
export function BackFace({ vocab, onFlip, goBack }: FaceProps) {
  const { t } = useLocalization()
  // The `!!` before the tags turns a length of 0 into false. React would render the number 0
  // itself, and React Native does not allow bare text outside a text component. The tags "food"
  // and "verb" are shown as "food, verb".
  return (
    <Face vocab={vocab} onFlip={onFlip} goBack={goBack}>
      <StyledText type="vocabWord" numberOfLines={3} adjustsFontSizeToFit style={styles.centered}>
        {vocab.translation ?? t('vocab.translation.missing')}
      </StyledText>
      {!!vocab.tags?.length && <StyledText type="small">{vocab.tags.join(', ')}</StyledText>}
    </Face>
  )
}

/**
 * The frame needs the word only for the save button. What is shown of the word comes in as
 * children.
 */
type FrameProps = Pick<FaceProps, 'vocab' | 'onFlip' | 'goBack'> & { children: ReactNode }

/** One side of a flash card. A tap turns the card over, except on a button. */
function Face({ vocab, onFlip, goBack, children }: FrameProps) {
  const { t } = useLocalization()
  // On a very low window the vertical padding falls from 20 to 12 and the gap between the contents
  // from 16 to 4. The horizontal padding stays at 20, so the width for the text is the same.
  const isLow = useIsVeryLowWindow()
  // If this view were accessible, VoiceOver could not reach the buttons inside it.
  return (
    <Pressable accessible={false} role="none" onPress={onFlip} style={[styles.face, isLow && styles.lowFace]}>
      <View style={styles.controls}>
        <PressableFeedback aria-label={t('common.back')} hitSlop={8} onPress={goBack}>
          <Ionicons name="refresh" size={30} style={styles.mirrored} />
        </PressableFeedback>
        <SaveButton vocab={vocab} source="flashcard" size={30} />
      </View>
      <View style={[styles.content, isLow && styles.lowContent]}>{children}</View>
    </Pressable>
  )
}

/**
 * Exported so that other parts of a card can have the same outline as its faces. The cast gives
 * the border colour the plain type string.
 */
export const cardShape = {
  borderWidth: 2,
  borderColor: classicColors['light-grey-3'] as string,
  borderRadius: 32,
  backgroundColor: classicColors.white,
}

/**
 * `paddingVertical` overrides the general `padding` for top and bottom, as the more specific
 * property wins in React Native. `mirrored` flips the refresh arrow horizontally, so that it
 * points backwards. `flexShrink` lets a long romanization wrap beside the icon instead of pushing
 * past the edge.
 */
const styles = StyleSheet.create({
  face: { ...cardShape, flex: 1, padding: 20 },
  // Less padding on low screens, so that an example sentence of two lines fits.
  lowFace: { paddingVertical: 12 },
  controls: { flexDirection: 'row', justifyContent: 'space-between' },
  mirrored: { transform: [{ scaleX: -1 }] },
  content: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16 },
  lowContent: { gap: 4 },
  centered: { textAlign: 'center' },
  speech: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  romanization: { flexShrink: 1 },
  context: { alignSelf: 'stretch', gap: 8, marginTop: 16 },
})
