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
  const shown = useSharedValue(0)

  useAnimatedReaction(
    () => progress.get() >= TRIGGER_PROGRESS,
    (uncovered, before) => {
      if (uncovered && !before) shown.set(withSpring(1, SPRING))
    },
  )

  useEffect(() => {
    if (phase === 'closing') shown.set(withSpring(0, SPRING))
    if (phase !== 'idle') return
    cancelAnimation(shown)
    shown.set(0)
  }, [phase, shown])

  return useAnimatedStyle(() => ({
    opacity: shown.get(),
    transform: [{ translateY: (1 - shown.get()) * height * SLIDE_FRACTION }],
  }))
}
