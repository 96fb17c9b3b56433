/*
 * Lists words in a sheet where each can be played aloud and saved. The words are split into two
 * rows inside a single horizontal scroll view, and each item has its own playback state. The
 * parent opens the sheet through `ref` and supplies the language and voice for the speech.
 */
import type { Ref } from 'react'
import { StyleSheet, View } from 'react-native'
import type { Voice } from '@/core/constants'
import type { InsertVocabItem } from '@/core/records/vocabulary'
import { useRomanizationEnabled } from '@/core/stores/useUserPreferencesStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { HorizontalScrollView } from '@/design/layout/HorizontalScrollView'
import { PlayingStatus, usePlayAudio } from '@/voice/playback/usePlayAudio'
import { classicColors } from '../controls/colors'
import { PressableHighlightFeedback } from '../controls/PressableHighlightFeedback'
import { SaveButton } from '../controls/SaveButton'
import { Sheet, type SheetHandle } from '../controls/Sheet'
import { StyledText } from '../controls/StyledText'
import { PlaybackIcon } from '../words/PlaybackIcon'

type WordBankSheetProps = {
  ref: Ref<SheetHandle>
  /**
   * The texts must be distinct, because they serve as keys of the items.
   */
  data: InsertVocabItem[]
  language: string
  voice: Voice
}

/** Useful words for this conversation, in two rows that scroll together. */
export function WordBankSheet({ ref, data, language, voice }: WordBankSheetProps) {
  const { t } = useLocalization()
  // Rounds up, so that the first row gets the extra word: 5 words become rows of 3 and 2. With a
  // single word the second row is empty, which is why the row key below has a fallback.
  const half = Math.ceil(data.length / 2)
  const rows = [data.slice(0, half), data.slice(half)]
  // Panning on the content is turned off, as a swipe through the words could otherwise compete
  // with the gesture that drags the sheet.
  return (
    <Sheet ref={ref} label={t('new.conversation.wordBank.title')} enableContentPanningGesture={false}>
      <HorizontalScrollView contentContainerStyle={styles.rows}>
        {rows.map((row) => (
          <View key={row[0]?.text ?? ''} style={styles.row}>
            {row.map((vocab) => (
              <WordBankItem key={vocab.text} vocab={vocab} language={language} voice={voice} />
            ))}
          </View>
        ))}
      </HorizontalScrollView>
    </Sheet>
  )
}

type WordBankItemProps = Pick<WordBankSheetProps, 'language' | 'voice'> & { vocab: InsertVocabItem }

function WordBankItem({ vocab, language, voice }: WordBankItemProps) {
  // Called in each item rather than once in the sheet, so that the status belongs to this word
  // alone.
  const { playTTS, status } = usePlayAudio()
  // Romanization needs both this setting and a value in the word, while the translation needs only
  // a value.
  const isRomanizationEnabled = useRomanizationEnabled(language)
  const { text, romanization, translation } = vocab
  // A press plays the word only in the default status, so it cannot be started again until the
  // status has returned to that. The save button is outside the pressable area: it stays usable
  // during playback, and tapping it does not play the word.
  return (
    <View style={styles.item}>
      <PressableHighlightFeedback
        disabled={status !== PlayingStatus.DEFAULT}
        onPress={() => playTTS(text, language, voice)}
        style={styles.word}
      >
        <PlaybackIcon outline status={status} size={30} />
        <View>
          <StyledText type="bold">{text}</StyledText>
          {isRomanizationEnabled && romanization && <StyledText type="caption">{romanization}</StyledText>}
          {translation && <StyledText type="small">{translation}</StyledText>}
        </View>
      </PressableHighlightFeedback>
      <SaveButton vocab={vocab} source="word_bank" size={25} />
    </View>
  )
}

/**
 * The minimum width keeps short words from making tiny items, and `space-between` then puts the
 * save button at the far edge.
 */
const styles = StyleSheet.create({
  rows: { flexDirection: 'column', gap: 10, paddingHorizontal: 16, paddingTop: 8 },
  row: { flexDirection: 'row', gap: 10 },
  item: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 20,
    minWidth: 200,
    padding: 16,
    borderWidth: 1,
    borderColor: classicColors['light-grey-3'],
    borderRadius: 20,
  },
  word: { flexDirection: 'row', alignItems: 'center', gap: 10 },
})
