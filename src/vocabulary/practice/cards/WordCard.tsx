/*
 * Shows a word with a button that reads it aloud, its romanization below, and its translation as
 * the card's note. `usePracticeSpeech` supplies both the state of the icon and the action of the
 * button. Unlike an exercise, the card has no phases: everything is visible from the start.
 */
import { StyleSheet, View } from 'react-native'
import type { VocabItem } from '@/core/records/vocabulary'
import { useLocalization } from '@/core/texts/useLocalization'
import { GesturePressable } from '@/design/press/GesturePressable'
import { AppText } from '@/design/text/AppText'
import { primitive, spacing } from '@/design/tokens'
import { SpeakerIcon } from '@/words/SpeakerIcon'
import { usePracticeSpeech } from '../usePracticeSpeech'
import { CardFace, CardNote, useCardTextVariant } from './CardFace'
import { Romanization } from './Romanization'

/**
 * Used for the layout and for the text size: `ICON_SIZE + GAP` is the width that the word can't
 * use. If the two differed, a long word could get a size that doesn't fit.
 */
const ICON_SIZE = 24
const GAP = spacing[4]

/** A flashcard: a saved word with its translation. */
export function WordCard({ word }: { word: VocabItem }) {
  const { t } = useLocalization()
  const cardTextVariant = useCardTextVariant()
  const { status, toggle } = usePracticeSpeech(word.text)
  // A missing translation becomes an empty string, because `CardNote` accepts only strings.
  return (
    <CardFace note={<CardNote>{word.translation ?? ''}</CardNote>}>
      <View style={styles.row}>
        <AppText variant={cardTextVariant(word.text, ICON_SIZE + GAP)} style={styles.word}>
          {word.text}
        </AppText>
        <GesturePressable aria-label={t('accessibility.listen')} hitSlop={spacing[8]} onPress={toggle}>
          <SpeakerIcon status={status} size={ICON_SIZE} color={primitive.brand.blue} />
        </GesturePressable>
      </View>
      <Romanization>{word.romanization}</Romanization>
    </CardFace>
  )
}

/**
 * `flexShrink` and `minWidth: 0` let a long word wrap within the row instead of pushing the icon
 * out of the card.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: GAP, maxWidth: '100%' },
  word: { flexShrink: 1, minWidth: 0, color: primitive.brand.blue, textAlign: 'center' },
})
