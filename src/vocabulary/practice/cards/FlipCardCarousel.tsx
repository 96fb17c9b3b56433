/*
 * Shows up to three cards of the practice and reports how each one leaves. `useCardDeck` owns the
 * gesture and the front index. A swipe and `rateCard` both end in `reportResult`, which passes the
 * word and its rating to `onAdvance`, while `dismissCard` calls `onAdvance` with neither. When the
 * front index grows, the window of mounted cards moves along `exercises`.
 */
import { type Ref, useImperativeHandle } from 'react'
import { StyleSheet, View } from 'react-native'
import { GestureDetector } from 'react-native-gesture-handler'
import Animated, { FadeIn, useAnimatedStyle } from 'react-native-reanimated'
import type { VocabExercise } from '@/core/records/vocabulary'
import type { SwipeDirection } from '@/design/press/swipe'
import { layoutStyles, radius } from '@/design/tokens'
import type { VocabPracticeController } from '../useVocabPracticeController'
import { PEEK_OFFSET, RESTING_SURFACE, stripPose } from './cardPose'
import { ExerciseCard } from './ExerciseCard'
import { FlipCard } from './FlipCard'
import { LoadingCard } from './LoadingCard'
import { type CardDeck, useCardDeck } from './useCardDeck'
import { WordCard } from './WordCard'

/** The front card, the second card, whose edge is visible behind it, and the hidden third card. */
const MOUNTED_CARDS = 3

const RESULTS = { up: 'mastered', down: 'stillLearning' } as const

export type FlipCardCarouselHandle = {
  /** Rates the front card and removes it, as a swipe would: "up" means mastered, "down" means still learning. */
  rateCard: (direction: SwipeDirection) => void
  /** Removes the front card without rating it. */
  dismissCard: (direction: SwipeDirection) => void
}

type Props = {
  ref: Ref<FlipCardCarouselHandle>
  /** Null: an exercise that is still being generated. */
  exercises: (VocabExercise | null)[]
  cardHeight: number
  swipeEnabled: boolean
  /** Called when a card starts to leave. */
  onAdvance?: VocabPracticeController['nextExercise']
}

/** A deck of cards. The learner swipes up for "mastered" and down for "still learning". */
export function FlipCardCarousel({ ref, exercises, cardHeight, swipeEnabled, onAdvance }: Props) {
  // Works with the index that the deck hands over, so the rating belongs to the card that leaves
  // and doesn't depend on the current `frontIndex`. For an exercise that is still being generated,
  // the word is undefined.
  const reportResult = (index: number, direction: SwipeDirection) =>
    onAdvance?.(exercises[index]?.vocab, RESULTS[direction])
  const deck = useCardDeck({ count: exercises.length, swipeEnabled, onSwipe: reportResult })
  // Without a dependency list the handle is renewed after each render, so its methods use the
  // current `exercises` and `onAdvance`.
  useImperativeHandle(ref, () => ({
    rateCard(direction) {
      // Undefined means that the deck removed no card. Nothing is reported then, and the practice
      // doesn't advance.
      const index = deck.removeFrontCard(direction, { showsResult: true })
      if (index !== undefined) reportResult(index, direction)
    },
    dismissCard(direction) {
      const index = deck.removeFrontCard(direction, { showsResult: false })
      if (index !== undefined) onAdvance?.()
    },
  }))

  // Near the end the window gets shorter: with ten exercises and `frontIndex` 8, only cards 8 and
  // 9 are mounted. The strip needs a full window, so it is gone by then.
  const mountedExercises = exercises.slice(deck.frontIndex, deck.frontIndex + MOUNTED_CARDS)
  // The container is `PEEK_OFFSET` taller than a card, and the stack starts that far down. This
  // leaves room above the front card for the edges behind it.
  return (
    <GestureDetector gesture={deck.gesture}>
      <View style={{ height: cardHeight + PEEK_OFFSET }}>
        {mountedExercises.length === MOUNTED_CARDS && <PeekStrip dragY={deck.dragY} />}
        <View style={[styles.stack, { height: cardHeight }]}>
          {mountedExercises.map((exercise, offset) => {
            // The position in `exercises` is the key, so a card keeps its state on its way to the
            // front: card 5 has offset 2 when card 3 is in front, and offset 0 later. With
            // `offset` as the key, each card would inherit the state of the one before it.
            const index = deck.frontIndex + offset
            return (
              <FlipCard key={index} index={index} cardHeight={cardHeight} deck={deck}>
                <CardContent exercise={exercise} />
              </FlipCard>
            )
          })}
        </View>
      </View>
    </GestureDetector>
  )
}

/**
 * Rendered before the stack, so the cards are painted over it. Its pose depends on the drag alone,
 * not on an index.
 */
function PeekStrip({ dragY }: Pick<CardDeck, 'dragY'>) {
  const style = useAnimatedStyle(() => {
    const { opacity, y, scale } = stripPose(dragY.get())
    return { opacity, transform: [{ translateY: y }, { scale }] }
  })
  return <Animated.View style={[styles.strip, style]} />
}

/**
 * When a generated exercise replaces null, the card around it stays mounted. Only the content
 * changes, from the skeleton to a face that fades in.
 */
function CardContent({ exercise }: { exercise: VocabExercise | null }) {
  if (!exercise) return <LoadingCard />
  return (
    <Animated.View entering={FadeIn.duration(220)} style={layoutStyles.flex1}>
      {exercise.type === 'flashcard' ? <WordCard word={exercise.vocab} /> : <ExerciseCard exercise={exercise} />}
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  stack: { position: 'absolute', top: PEEK_OFFSET, width: '100%' },
  strip: {
    position: 'absolute',
    top: PEEK_OFFSET,
    width: '100%',
    height: 72,
    borderTopLeftRadius: radius.large,
    borderTopRightRadius: radius.large,
    backgroundColor: RESTING_SURFACE,
    transformOrigin: 'top',
  },
})
