/*
 * Renders the current exercise and the one after it side by side, and moves both when the learner
 * goes on. A shared position drives the slides, while the controller keeps the real index. On the
 * way to the next exercise the animation runs first and the controller advances only when it is
 * over; the new index then makes the incoming slide the current one. Only the slide in the middle
 * is active, reachable and allowed to report playback.
 */
import { useEffect, useRef } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import Animated, { type SharedValue, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated'
import type { VocabItem } from '@/core/records/vocabulary'
import { useUserActiveLanguage } from '@/core/stores/useUserLanguagesStore'
import { useTutorVoice } from '@/core/stores/useUserPreferencesStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { useTimers } from '@/design/useTimers'
import { unreachableIf } from '@/platform/unreachableIf'
import type { VocabPracticeController } from '@/vocabulary/practice/useVocabPracticeController'
import { VocabExerciseProvider } from '@/vocabulary/practice/VocabExerciseProvider'
import type { SpeechCache } from '@/voice/usePlayAudio'
import type { VoiceRoomClient } from '@/voice/VoiceRoomClient'
import { PracticeExercise } from './PracticeExercise'

/**
 * The animation and the timer that advances the controller both use this length. If they differed,
 * the index would change during the slide or some time after it.
 */
const SLIDE_MS = 300

type SlidingExercisesProps = {
  controller: VocabPracticeController
  room: VoiceRoomClient
  sessionReady: boolean
  ttsCache: SpeechCache
  onPlayingChange: (isPlaying: boolean) => void
}

/** Shows the current exercise. The next one is rendered in advance beside the screen, and slides in. */
export function SlidingExercises({ controller, room, sessionReady, ttsCache, onPlayingChange }: SlidingExercisesProps) {
  const { t } = useLocalization()
  const { currentIndex, currentRoundIndex, currentRoundExercises } = controller
  const language = useUserActiveLanguage()?.language ?? ''
  const voice = useTutorVoice()
  const timers = useTimers()
  // A ref rather than state, because a second call has to see the change at once, before any new
  // render. Two quick taps would otherwise advance the controller twice.
  const isSliding = useRef(false)
  /** Index of the exercise in the middle of the screen. It has a fraction while two exercises slide. */
  const position = useSharedValue(currentIndex)
  // After a slide the position already equals the new index, so this changes nothing visible. It
  // matters when the index changes in another way, for example back to 0: the position then jumps
  // there without an animation.
  useEffect(() => {
    position.set(currentIndex)
  }, [currentIndex, position])

  // Takes the place of the controller's own `nextExercise` in the provider. The word and its
  // rating are kept until the slide has ended and are then passed on unchanged.
  function animateToNextExercise(word?: VocabItem, result?: 'mastered' | 'stillLearning') {
    if (isSliding.current) return
    isSliding.current = true
    // From index 2 the position runs from 2 to 3 in 300 milliseconds. Exercise 2 moves out to the
    // left while exercise 3 comes in from the right.
    position.set(withTiming(currentIndex + 1, { duration: SLIDE_MS }))
    // Advancing earlier would drop the outgoing exercise from the slice below while it is still
    // visible. The lock is released just before the controller moves on, so the next exercise can
    // slide again.
    timers.after(SLIDE_MS, () => {
      isSliding.current = false
      controller.nextExercise(word, result)
    })
  }

  // The slice holds at most two exercises. On the last one it holds a single exercise, which
  // slides away with nothing behind it.
  return (
    <View style={styles.exercises}>
      {currentRoundExercises?.slice(currentIndex, currentIndex + 2).map((exercise, offset) => {
        // The key uses the index in the round, not the offset. When the current index goes from 2
        // to 3, exercise 3 keeps its key and stays mounted with its state, although its offset
        // changes from 1 to 0. The round is part of the key so that a new round does not reuse
        // slides of the previous one.
        const index = currentIndex + offset
        return (
          <Slide key={`${currentRoundIndex}-${index}`} index={index} position={position}>
            <VocabExerciseProvider
              exercise={exercise}
              isActive={offset === 0}
              language={language}
              voice={voice}
              nextExercise={animateToNextExercise}
              livekit={room}
              ttsCache={ttsCache}
              sessionReady={sessionReady}
              onPlayingChange={offset === 0 ? onPlayingChange : undefined}
            >
              <View
                role="group"
                aria-label={t('vocab.practice')}
                {...unreachableIf(offset > 0)}
                style={styles.exercises}
              >
                <PracticeExercise />
              </View>
            </VocabExerciseProvider>
          </Slide>
        )
      })}
    </View>
  )
}

type SlideProps = { index: number; position: SharedValue<number>; children: React.ReactNode }

function Slide({ index, position, children }: SlideProps) {
  const { width } = useWindowDimensions()
  // On a window 400 wide, the slide with index 3 is at 400 while the position is 2, at 200 when it
  // is 2.5, and at 0 when it reaches 3.
  const slideStyle = useAnimatedStyle(() => ({ transform: [{ translateX: (index - position.get()) * width }] }))
  return <Animated.View style={[styles.slide, slideStyle]}>{children}</Animated.View>
}

/**
 * The slides lie on top of each other and fill the same area, so their translation alone keeps
 * them apart.
 */
const styles = StyleSheet.create({
  exercises: { flex: 1 },
  slide: { ...StyleSheet.absoluteFill },
})
