/*
 * Lays out a word as two pressables side by side: the large one plays it, the bookmark reports a
 * save. Because they are siblings, a tap on the bookmark doesn't also play the word. Playback
 * status comes from usePlayAudio in the row itself, while the saved state belongs to the parent.
 */
import { StyleSheet, View } from 'react-native'
import { useRomanizationEnabled, useTutorVoice } from '@/core/stores/useUserPreferencesStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { Icon } from '@/design/icons/Icon'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { colors, elevation, primitive, radius, spacing } from '@/design/tokens'
import { typeScale } from '@/design/type'
import { PlayingStatus, usePlayAudio } from '@/voice/playback/usePlayAudio'
import { SpeakerIcon } from './SpeakerIcon'
import { LINE_GAP, WordLines } from './WordLines'

/** Width of the icons, the padding and the screen's margins beside a word. */
const RESERVED_WIDTH = 156

/** Height of a row whose word and translation take up one line each. */
export const VOCAB_LIST_ITEM_HEIGHT = Math.round(2 * spacing[16] + 2 * typeScale.bodyLabelL.lineHeight + LINE_GAP)

type Props = {
  word: string
  /**
   * Null leaves out the second line. A romanization adds one, so such a row is higher than
   * VOCAB_LIST_ITEM_HEIGHT.
   */
  translation: string | null
  romanization?: string
  /** The language of the word. Without it, the word can't be played. */
  language?: string | null
  /**
   * Selects the bookmark's icon, colour and aria-pressed. A press doesn't change it here, so the
   * parent has to pass the new value after onSave.
   */
  saved?: boolean
  colour?: 'white' | 'subtle'
  iconColor?: string
  /** Without it, there is no bookmark. */
  onSave?: () => void
  /**
   * Sits on the pressable that plays the word, which is disabled without a language and while the
   * status isn't DEFAULT.
   */
  onLongPress?: () => void
}

/** A row with a word and its translation. A tap plays the word. The bookmark saves it. */
export function VocabListItem({
  word,
  translation,
  romanization,
  language,
  saved = false,
  colour = 'white',
  iconColor = colors.content.primary,
  onSave,
  onLongPress,
}: Props) {
  const { t } = useLocalization()
  // The status drives the icon and also disables the press until it is DEFAULT again, so a second
  // tap can't restart a word that is loading or playing.
  const { playTTS, status } = usePlayAudio()
  const voice = useTutorVoice()
  // Hooks must run on every render, so a missing language gets a fallback instead of skipping the
  // call. If the result is false, WordLines receives false and shows no romanization.
  const isRomanizationEnabled = useRomanizationEnabled(language ?? '')
  return (
    <View style={[styles.row, colour === 'white' ? styles.white : styles.subtle]}>
      <PressableFeedback
        disabled={!language || status !== PlayingStatus.DEFAULT}
        onPress={() => language && playTTS(word, language, voice)}
        onLongPress={onLongPress}
        style={[styles.speaker, !onSave && styles.wholeRow]}
      >
        <View style={styles.icon}>
          <SpeakerIcon status={status} size={20} color={iconColor} />
        </View>
        <WordLines
          word={word}
          romanization={isRomanizationEnabled && romanization}
          translation={translation}
          reservedWidth={RESERVED_WIDTH}
        />
      </PressableFeedback>
      {onSave && (
        <PressableFeedback
          aria-label={t('vocab.save')}
          aria-pressed={saved}
          hitSlop={spacing[8]}
          onPress={onSave}
          style={styles.save}
        >
          <Icon
            name={saved ? 'saveFill' : 'saveOutline'}
            size={24}
            color={saved ? primitive.brand.blue : colors.content.primary}
          />
        </PressableFeedback>
      )}
    </View>
  )
}

/**
 * The icon box is as large as the icon, 20 by 20, so the text doesn't move when the loading
 * indicator replaces the speaker. wholeRow adds the padding on the right that save provides when
 * there is a bookmark.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', borderRadius: radius.small },
  white: { backgroundColor: colors.background.default, ...elevation.default },
  subtle: { backgroundColor: colors.background.subtle },
  speaker: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[16],
    paddingVertical: spacing[16],
    paddingLeft: spacing[16],
  },
  wholeRow: { paddingRight: spacing[16] },
  icon: { width: 20, height: 20, alignItems: 'center', justifyContent: 'center' },
  save: { padding: spacing[16] },
})
