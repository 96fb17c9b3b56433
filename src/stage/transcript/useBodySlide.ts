/*
 * Gives the message area an opacity and a vertical offset, both driven by one spring of its own,
 * which starts from the transcript's progress and phase.
 */
import { useEffect } from 'react'
import { useWindowDimensions } from 'react-native'
import {
  cancelAnimation,
  type SharedValue,
  useAnimatedReaction,
  useAnimatedStyle,
  useSharedValue,
  withSpring,
} from 'react-native-reanimated'
import type { TranscriptPhase } from './useTranscriptMorph'

const TRIGGER_PROGRESS = 0.5
const SLIDE_FRACTION = 0.7
const SPRING = { duration: 900, dampingRatio: 1 }

/** Moves the messages in when the transcript is half open, and out as soon as it closes. */
export function useBodySlide(progress: SharedValue<number>, phase: TranscriptPhase) {
  const { height } = useWindowDimensions()
  const slideProgress = useSharedValue(0)

  useAnimatedReaction(
    () => progress.get() >= TRIGGER_PROGRESS,
    (uncovered, before) => {
      // `before` is null on the first run, so a transcript that is already half open also starts
      // the slide.
      if (uncovered && !before) slideProgress.set(withSpring(1, SPRING))
    },
  )

  useEffect(() => {
    if (phase === 'closing') slideProgress.set(withSpring(0, SPRING))
    // An immediate close goes to idle without the closing phase, so a running spring must be
    // stopped here.
    if (phase !== 'idle') return
    cancelAnimation(slideProgress)
    slideProgress.set(0)
  }, [phase, slideProgress])

  // With a height of 800, the offset is 560 at progress 0, 280 at 0.5 and 0 at 1.
  return useAnimatedStyle(() => ({
    opacity: slideProgress.get(),
    transform: [{ translateY: (1 - slideProgress.get()) * height * SLIDE_FRACTION }],
  }))
}
