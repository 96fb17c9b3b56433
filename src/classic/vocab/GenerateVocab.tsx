/*
 * Shows the words that a generator hook delivers for a topic and collects the learner's choice
 * among them. `useGeneratedWords` supplies the growing list, the selection and the functions that
 * change it; the rows and the header write to that selection, and the save button reads it. The
 * same `draft` goes to the hook and to the save button, so both work on one object. While
 * generation runs, a status line names the topic and offers to stop.
 */
import { StyleSheet, View } from 'react-native'
import { useUserActiveLanguage } from '@/core/stores/useUserLanguagesStore'
import { useTutorVoice } from '@/core/stores/useUserPreferencesStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { useGeneratedWords } from '@/vocabulary/stream/useGeneratedWords'
import type { WordDraft } from '@/vocabulary/stream/wordDraft'
import { CircularLoader } from '../controls/CircularLoader'
import { SelectableCircle } from '../controls/SelectableCircle'
import { StyledText } from '../controls/StyledText'
import { VocabRowContent } from '../words/VocabRowContent'
import { AddHeader } from './AddHeader'
import { SaveWordsButton } from './SaveWordsButton'
import { SheetList } from './SheetList'

type GenerateVocabProps = { topic: string; draft: WordDraft; closeModal: () => void; onBack: () => void }

/** Generates words about a topic. They appear one by one, and the learner selects those to save. */
export function GenerateVocab({ topic, draft, closeModal, onBack }: GenerateVocabProps) {
  const { t } = useLocalization()
  // Without an active language the rows receive an empty string, so they can still render.
  const language = useUserActiveLanguage()?.language ?? ''
  const voice = useTutorVoice()
  const { words, isGenerating, stop, selectedWords, select, toggle } = useGeneratedWords(topic, draft)
  // Comparing lengths is enough because the selection is taken from `words`. With 8 words and 3
  // selected, the header offers to select all; with 8 of 8 it offers to clear. If a ninth word
  // arrives while 8 are selected, 8 and 9 differ and the offer is to select all again. For an
  // empty list 0 equals 0, but the header button is hidden then.
  const allSelected = selectedWords.length === words.length
  return (
    <>
      <AddHeader
        title={t('vocab.add.select')}
        onBack={onBack}
        right={
          words.length > 0 && (
            <PressableFeedback hitSlop={12} onPress={() => select(allSelected ? [] : words)}>
              <StyledText color="primary">{t(allSelected ? 'vocab.clear' : 'vocab.add.selectAll')}</StyledText>
            </PressableFeedback>
          )
        }
      />
      {isGenerating && (
        <View style={styles.status}>
          <CircularLoader variant="tiny" color="black" />
          <StyledText type="small" numberOfLines={1} style={styles.topic}>
            <StyledText type="smallBold">{t('vocab.add.generating')}</StyledText>: {topic || t('vocab.add.commonUsage')}
          </StyledText>
          <PressableFeedback hitSlop={12} onPress={stop}>
            <StyledText type="small" color="primary">
              {t('vocab.practice.stop')}
            </StyledText>
          </PressableFeedback>
        </View>
      )}
      <View style={styles.list}>
        <SheetList
          data={words}
          keyExtractor={({ _tempId }) => _tempId}
          renderItem={(word, index) => (
            <VocabRowContent
              vocab={word.vocab}
              language={language}
              voice={voice}
              isFirst={index === 0}
              isLast={index === words.length - 1}
              leftComponent={
                <SelectableCircle
                  label={word.vocab.text}
                  selected={selectedWords.includes(word)}
                  onSelect={() => toggle(word)}
                />
              }
            />
          )}
        />
      </View>
      <SaveWordsButton rows={selectedWords} draft={draft} source="add_generated" closeModal={closeModal} />
    </>
  )
}

/**
 * The fixed list height keeps the sheet from growing with each new word: longer content scrolls
 * inside these 300 points, and the save button below stays in place. `flex: 1` on the topic gives
 * it the room left between loader and stop button, where it is cut to one line.
 */
const styles = StyleSheet.create({
  status: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  topic: { flex: 1 },
  list: { height: 300 },
})
