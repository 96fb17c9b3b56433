import type { RefObject } from 'react'
import { StyleSheet, useWindowDimensions } from 'react-native'
import Animated, { interpolate, type SharedValue, useAnimatedStyle } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { VOCAB_PRACTICE_TYPES } from '@/core/constants'
import { useLocalization } from '@/core/texts/useLocalization'
import { lerp } from '@/design/motion/progress'
import { SpokenTitle } from '@/design/text/SpokenTitle'
import { unreachableIf } from '@/platform/focus/unreachableIf'
import { FlipCardCarousel, type FlipCardCarouselHandle } from '../cards/FlipCardCarousel'
import { ExercisePhaseType } from '../exercise'
import { usePracticeSessionStore } from '../usePracticeSessionStore'
import { practiceProgress } from '../usePracticeShellStore'
import { practiceLayout } from './practiceLayout'

/** The range of `practiceProgress` in which the cards fade in. */
const FADE_IN_RANGE = [0.3, 0.6]

/** Two loading cards, shown until the exercises have been generated. */
const NO_EXERCISES = [null, null]

export type HomeCard = {
  /** Position and size of the practice card on the home's progress page, from which the practice opens. */
  compactRect: { y: number; width: number; height: number }
  /** Added to `compactRect.y`. Changes while the page scrolls. */
  compactRectYOffset?: SharedValue<number>
}

type Props = HomeCard & {
  deck: RefObject<FlipCardCarouselHandle | null>
  /** Opacity of the deck. It changes from 1 to 0 when the results appear. */
  deckOpacity: SharedValue<number>
  isTouchable: boolean
}

/** Moves the deck from the home's practice card to its place in the open practice. */
export function CardSlot({ compactRect, compactRectYOffset, deck, deckOpacity, isTouchable }: Props) {
  const { t } = useLocalization()
  const window = useWindowDimensions()
  const insets = useSafeAreaInsets()
  const { cardWidth, cardHeight, closed, open } = practiceLayout({ ...window, insets }, compactRect.y)
  const slotStyle = useAnimatedStyle(() => {
    const progress = practiceProgress.get()
    const between = (property: keyof typeof open) => lerp(closed[property], open[property], progress)
    const offset = (compactRectYOffset?.get() ?? 0) * (1 - progress)
    return {
      opacity: deckOpacity.get() * interpolate(progress, FADE_IN_RANGE, [0, 1], 'clamp'),
      transform: [
        { translateX: between('x') },
        { translateY: between('y') + offset },
        { scaleX: between('scaleX') },
        { scaleY: between('scaleY') },
      ],
    }
  })

  const exercises = usePracticeSessionStore(({ controller }) => controller?.currentRoundExercises)
  const nextExercise = usePracticeSessionStore(({ controller }) => controller?.nextExercise)
  const swipeEnabled = usePracticeSessionStore(
    ({ mode, exerciseContext }) =>
      mode === VOCAB_PRACTICE_TYPES.REVIEW ||
      (exerciseContext?.exercise.type === 'speak' && exerciseContext.phase.type === ExercisePhaseType.SHOWING_RESULT),
  )
  return (
    <Animated.View
      pointerEvents="box-none"
      {...unreachableIf(!isTouchable || !exercises)}
      style={[styles.slot, { width: cardWidth }, slotStyle]}
    >
      <SpokenTitle>{t('new.vocab.practice')}</SpokenTitle>
      <FlipCardCarousel
        ref={deck}
        exercises={exercises ?? NO_EXERCISES}
        cardHeight={cardHeight}
        swipeEnabled={swipeEnabled}
        onAdvance={nextExercise}
      />
    </Animated.View>
  )
}

const styles = StyleSheet.create({ slot: { position: 'absolute', top: 0, left: 0, transformOrigin: 'top left' } })
