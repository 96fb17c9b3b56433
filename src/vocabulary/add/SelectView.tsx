/*
 * Lists the words as they arrive from `useGeneratedWords`, which also holds the selection, and
 * passes the selected ones to `useSaveWords`, whose count labels the footer button. While words
 * are being generated, a loader and a stop button are shown. Afterwards there is either a button
 * that selects or clears all, or, without words, a message and no footer.
 */
import { StyleSheet, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { useLocalization } from '@/core/texts/useLocalization'
import { CircularLoader } from '@/design/loading/CircularLoader'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { SelectableSurface } from '@/design/press/SelectableSurface'
import { BottomSheetFooter } from '@/design/sheet/BottomSheetFooter'
import { BottomSheetHeader } from '@/design/sheet/BottomSheetHeader'
import { useSheetFooter, useSheetHeader } from '@/design/sheet/sheetSlots'
import { AppText } from '@/design/text/AppText'
import { colors, spacing, textStyles } from '@/design/tokens'
import { WordLines } from '@/words/WordLines'
import { useGeneratedWords } from '../stream/useGeneratedWords'
import type { WordDraft } from '../stream/wordDraft'
import { useSaveWords } from './useSaveWords'
import { RESERVED_WIDTH, ROW_ENTRANCE, SpeakWordButton } from './WordParts'

/**
 * Both hooks below get the same `draft`, the one for generating and the one for saving.
 */
type Props = { topic: string; draft: WordDraft; onBack: () => void; onClose: () => void }

/** Shows the words that the server generates for a topic. The learner selects the ones to save. */
export function SelectView({ topic, draft, onBack, onClose }: Props) {
  const { t } = useLocalization()
  // `selectedWords` must hold the same objects as `words`: the rows use `includes`, which compares
  // by identity, so a copy of a word would look unselected.
  const { words, isGenerating, isComplete, stop, selectedWords, select, toggle } = useGeneratedWords(topic, draft)
  // Gets `onClose` because nothing in this view closes the sheet after a save. The view itself
  // uses it only for the header.
  const { save, count, isSaving } = useSaveWords('add_generated', selectedWords, draft, onClose)
  useSheetHeader(
    <BottomSheetHeader
      key="select"
      title={t('vocab.add.select')}
      body={t('new.vocab.add.select.subtitle')}
      onBack={onBack}
      onClose={onClose}
    />,
    [t],
  )
  // No words yet is not empty as long as generating goes on. In that state the stop button goes
  // back to the topic, since there is nothing to keep. Once it is empty, `isComplete` decides
  // between the message that there are no words and the one about the connection.
  const isEmpty = !isGenerating && words.length === 0
  // `save` belongs to the render that created it, so `selectedWords` must be a dependency.
  // Otherwise the button could save an older selection. While `isSaving` is true, the button is
  // disabled, so a second press can't start another save.
  useSheetFooter(
    isEmpty ? null : (
      <BottomSheetFooter
        key="select"
        buttonLabel={t('vocab.save.count', { count })}
        buttonDisabled={count === 0 || isSaving}
        onPress={() => void save()}
      />
    ),
    [t, selectedWords, count, isSaving, isEmpty],
  )

  // Comparing the lengths is enough only if the selection contains nothing but listed words, each
  // once. With 8 words, 7 selected offers to select all, and 8 offers to clear. Without words, 0
  // equals 0, but then the button isn't rendered.
  const areAllSelected = selectedWords.length === words.length
  return (
    <>
      {isGenerating ? (
        <View style={styles.status}>
          <CircularLoader size={20} strokeWidth={3} color={colors.content.accent} />
          <TextButton label={t('vocab.practice.stop')} onPress={words.length > 0 ? stop : onBack} />
        </View>
      ) : (
        words.length > 0 && (
          <View style={[styles.status, styles.atEnd]}>
            <TextButton
              label={t(areAllSelected ? 'vocab.clear' : 'vocab.add.selectAll')}
              onPress={() => select(areAllSelected ? [] : words)}
            />
          </View>
        )
      )}
      {isEmpty && (
        <AppText variant="bodyTextL" style={[textStyles.secondary, textStyles.centered]}>
          {t(isComplete ? 'speak.vocab.empty.title' : 'error.network.connection.title')}
        </AppText>
      )}
      <View style={styles.list}>
        {words.map((word) => (
          <Animated.View key={word._tempId} entering={ROW_ENTRANCE}>
            <SelectableSurface
              selected={selectedWords.includes(word)}
              onPress={() => toggle(word)}
              accessory={<SpeakWordButton word={word.vocab.text} />}
            >
              <WordLines
                numberOfLines={1}
                word={word.vocab.text}
                translation={word.vocab.translation}
                reservedWidth={RESERVED_WIDTH}
              />
            </SelectableSurface>
          </Animated.View>
        ))}
      </View>
    </>
  )
}

function TextButton({ label, onPress }: { label: string; onPress: () => void }) {
  // `hitSlop` enlarges the touch area around the short text without moving its neighbours.
  return (
    <PressableFeedback hitSlop={spacing[16]} onPress={onPress}>
      <AppText variant="bodyLabelL" style={textStyles.brand}>
        {label}
      </AppText>
    </PressableFeedback>
  )
}

/**
 * `atEnd` must come after `status` in the style array to override its `justifyContent`. With
 * 'space-between', a single button would sit at the start of the row.
 */
const styles = StyleSheet.create({
  status: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  atEnd: { justifyContent: 'flex-end' },
  list: { gap: spacing[8] },
})
