/*
 * Shows the words of a round as a stack of two flash cards, the current one above the next. A
 * rating from a swipe or from the buttons below takes the same path: the card slides out, then its
 * callback tells the controller to move on. The next card is already mounted by then and becomes
 * the top one. Going back mounts the previous card again, entering from the side to which it was
 * swiped.
 */
import { useEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { VOCAB_PRACTICE_TYPES } from '@/core/constants'
import type { VocabItem } from '@/core/records/vocabulary'
import { useVocabPracticeController } from '@/vocabulary/practice/useVocabPracticeController'
import { interruptPlayback } from '@/voice/playback/audioPlayback'
import { useBrimoVisualizerStatus } from '../tutor/useBrimoVisualizerStatus'
import { Flashcard, type FlashcardHandle, type Side } from './Flashcard'
import { WordResultButtons } from './PracticeExercise'
import { RequireChosenWords } from './RequireChosenWords'
import { VocabPracticeLayout } from './VocabPracticeLayout'

/** A practice with flash cards. The learner turns them over, and swipes them to rate the words. */
export function Review() {
  return (
    <RequireChosenWords>
      <Cards />
    </RequireChosenWords>
  )
}

function Cards() {
  /** The side from which the previous card returns when the learner goes back to it. */
  const [entryDirection, setEntryDirection] = useState<Side | null>(null)
  const topCard = useRef<FlashcardHandle>(null)
  const controller = useVocabPracticeController({
    mode: VOCAB_PRACTICE_TYPES.REVIEW,
    generateExercisesForRound: toFlashcards,
  })
  const { currentRoundExercises, currentIndex, nextExercise, results } = controller
  // `interruptPlayback` is returned as the cleanup, so playback is stopped when the learner
  // leaves, not when the cards appear.
  useEffect(() => interruptPlayback, [])

  // Does not call `nextExercise` itself. The card does so after its exit animation, and its guard
  // ignores a second press in the meantime.
  function rateTopCard(result: 'mastered' | 'stillLearning') {
    if (result === 'mastered') topCard.current?.swipeRight()
    else topCard.current?.swipeLeft()
  }

  function goBack() {
    // At the first card the index is -1, which gives undefined. Then, as for a word without a
    // result, the side is null and no slide is set up.
    const previousWord = currentRoundExercises?.[currentIndex - 1]?.vocab
    const result = previousWord && results.get(previousWord.id)
    setEntryDirection(result ? SWIPED_TO[result] : null)
    requestAnimationFrame(() => setEntryDirection(null)) // only the returning card comes from a side
    controller.goBack()
  }

  // Keyed by word, the second card keeps its instance when it moves to the top. The list is
  // reversed for drawing because later siblings cover earlier ones. At the last word the slice
  // holds a single card.
  const cards = currentRoundExercises?.slice(currentIndex, currentIndex + 2) ?? []
  return (
    <VocabPracticeLayout
      mode={VOCAB_PRACTICE_TYPES.REVIEW}
      controller={controller}
      brimoStatus={useBrimoVisualizerStatus()}
    >
      <View style={styles.page}>
        <View style={styles.cards}>
          {cards
            .map(({ vocab }, depth) => (
              <Flashcard
                key={vocab.id}
                ref={depth === 0 ? topCard : undefined}
                isTop={depth === 0}
                vocab={vocab}
                onSwipeLeft={() => nextExercise(vocab, 'stillLearning')}
                onSwipeRight={() => nextExercise(vocab, 'mastered')}
                goBack={goBack}
                entryDirection={entryDirection}
              />
            ))
            .reverse()}
        </View>
        <WordResultButtons onResult={rateTopCard} />
      </View>
    </VocabPracticeLayout>
  )
}

const SWIPED_TO = { stillLearning: 'left', mastered: 'right' } as const

/**
 * Needs no request, but is async because the controller takes a generator that returns a promise,
 * like the one for spoken exercises.
 */
const toFlashcards = async (words: VocabItem[]) => words.map((vocab) => ({ type: 'flashcard', vocab }))

const styles = StyleSheet.create({
  page: { flex: 1, width: '100%', maxWidth: 640, alignSelf: 'center', gap: 16, padding: 16 },
  cards: { flex: 1 },
})
