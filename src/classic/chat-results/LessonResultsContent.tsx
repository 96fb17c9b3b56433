/*
 * Shows the results of a lesson as one scrolling list. Its rows are the words that the lesson
 * introduced, each with its own save button. The goal, the duration and a button that saves all
 * words scroll along as the header, and the transcript follows as the footer. Because of this,
 * header and footer remain visible for a lesson without new words, when a short notice replaces
 * the rows.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import type { LessonResults } from '@/core/records/conversation'
import { useLocalization } from '@/core/texts/useLocalization'
import { useTimers } from '@/design/motion/useTimers'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { useVocabSave } from '@/words/useVocabSave'
import { ConditionalScrollFadeInFlatList } from '../controls/ConditionalScrollFadeInFlatList'
import { Ionicons } from '../controls/icons/Ionicons'
import { SaveButton } from '../controls/SaveButton'
import { StyledText } from '../controls/StyledText'
import { ResultsTranscript } from '../transcript/ResultsTranscript'
import { VocabRowContent } from '../words/VocabRowContent'
import { LessonInfo } from './InfoSheet'
import { ResultsHeading } from './ResultsHeading'

/**
 * Passed along by the button of each word and by the one for all words, so both ways of saving
 * name the same origin.
 */
const SOURCE = 'lesson_results'
/**
 * How long the button for all words shows that they were saved, in milliseconds.
 */
const SAVED_LABEL_MS = 2000

export function LessonResultsContent({ id, results }: { id: number; results: LessonResults }) {
  const { t } = useLocalization()
  // A word can occur twice, so the row keys combine index and text: "0hola" and "3hola" stay
  // distinct. The header for the words is left out if there are none, and a missing goal becomes
  // an empty text.
  const { goal, overview, duration, vocab_introduced: words, language, voice } = results
  return (
    <ConditionalScrollFadeInFlatList
      data={words}
      keyExtractor={({ text }, index) => `${index}${text}`}
      estimatedItemSize={100}
      contentContainerStyle={styles.list}
      ListHeaderComponent={
        <>
          <LessonInfo goal={goal ?? ''} overview={overview} />
          <ResultsHeading duration={duration} />
          {words.length > 0 && <WordsHeader results={results} />}
        </>
      }
      ListEmptyComponent={
        <View style={styles.empty}>
          <StyledText type="smallTitle">{t('speak.vocab.empty.title')}</StyledText>
          <StyledText style={styles.centered}>{t('speak.vocab.empty.lesson')}</StyledText>
        </View>
      }
      renderItem={({ item, index }) => (
        <VocabRowContent
          vocab={item}
          language={language}
          voice={voice}
          isFirst={index === 0}
          isLast={index === words.length - 1}
          rightComponent={<SaveButton vocab={item} source={SOURCE} size={25} style={styles.save} />}
        />
      )}
      ListFooterComponent={<ResultsTranscript id={id} mode="lesson" results={results} />}
      ListFooterComponentStyle={styles.transcript}
    />
  )
}

/**
 * Rendered only if there is at least one word. It is a component of its own, so that switching its
 * label doesn't render the whole list again.
 */
function WordsHeader({ results: { vocab_introduced: words, language } }: { results: LessonResults }) {
  const { t } = useLocalization()
  const { saveAll } = useVocabSave(language, SOURCE)
  // Records only that a save has just succeeded, not whether the words are saved. After the delay,
  // the button offers to save them all again.
  const [showsSavedLabel, setShowsSavedLabel] = useState(false)
  const timers = useTimers()

  async function saveAllToVocab() {
    // Without success, the label stays as it is, so the button never confirms a save that did not
    // happen.
    if (!(await saveAll(words))) return
    setShowsSavedLabel(true)
    // Drops the timer of an earlier tap. With saves at 0 and 1500 ms, that timer would otherwise
    // hide the label at 2000 ms, only 500 ms after the second save. Now it stays until 3500 ms.
    timers.clear()
    timers.after(SAVED_LABEL_MS, () => setShowsSavedLabel(false))
  }
  return (
    <View style={styles.wordsHeader}>
      <StyledText type="bold" style={styles.wordsTitle}>
        {t('speak.vocab.newFromLesson', { count: words.length })}
      </StyledText>
      <PressableFeedback onPress={() => void saveAllToVocab()} style={styles.saveAll}>
        <Ionicons name={showsSavedLabel ? 'checkmark' : 'bookmark-outline'} size={20} />
        <StyledText>{t(showsSavedLabel ? 'speak.vocab.saved' : 'speak.vocab.saveAll')}</StyledText>
      </PressableFeedback>
    </View>
  )
}

/**
 * `flexShrink` lets a long title wrap within the row, so that it leaves room for the button beside
 * it.
 */
const styles = StyleSheet.create({
  list: { width: '100%', maxWidth: 640, alignSelf: 'center', padding: 16 },
  save: { padding: 16 },
  empty: { alignItems: 'center', gap: 8, paddingVertical: 32 },
  centered: { textAlign: 'center' },
  transcript: { gap: 20, marginTop: 24 },
  wordsHeader: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 8,
    marginTop: 8,
    marginBottom: 12,
  },
  wordsTitle: { flexShrink: 1 },
  saveAll: { flexDirection: 'row', alignItems: 'center', gap: 6 },
})
