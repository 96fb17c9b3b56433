/*
 * Runs spoken exercises in a voice room, one at a time, with the tutor's visualizer above them.
 * The practice controller holds the rounds and the position in them, and the exercise at that
 * position is handed to a provider together with the room. The provider reports back whether the
 * prompt is playing, which sets the visualizer's status here and in the layout. Until the session
 * is ready, a pulsing circle takes the visualizer's place and the controller gets no way to send
 * data.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, { LayoutAnimationConfig, SlideInRight, SlideOutLeft } from 'react-native-reanimated'
import { generateVocabPractice } from '@/core/api/vocabulary'
import { VOCAB_PRACTICE_TYPES } from '@/core/constants'
import type { VocabItem } from '@/core/records/vocabulary'
import { captureError } from '@/core/report'
import { useClassicToastStore } from '@/core/stores/useClassicToastStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { layoutStyles } from '@/design/tokens'
import { useVocabPracticeController } from '@/vocabulary/practice/useVocabPracticeController'
import { VocabExerciseProvider } from '@/vocabulary/practice/VocabExerciseProvider'
import { useLiveKit } from '@/voice/room/useLiveKit'
import { useBrimoMagnitudes } from '@/voice/tutor/useBrimoMagnitudes'
import { classicColors } from '../controls/colors'
import { PulsingCircle } from '../controls/PulsingCircle'
import { Reconnecting } from '../controls/Reconnecting'
import { BrimoVisualizer } from '../tutor/BrimoVisualizer'
import { PracticeExercise } from './PracticeExercise'
import { RequireChosenWords } from './RequireChosenWords'
import { usePracticeRoom } from './usePracticeRoom'
import { VocabPracticeLayout } from './VocabPracticeLayout'

/**
 * Also determines the height of the tutor area, which is two thirds of it: 200 gives about 133.
 */
const TUTOR_SIZE = 200
const SLIDE_MS = 300

/** A practice with the Vocab Coach, who speaks, listens and rates the answers in a voice room. */
export function Practice() {
  return (
    <RequireChosenWords>
      <Exercises />
    </RequireChosenWords>
  )
}

/**
 * Kept apart from `Practice` so that its hooks, including those for the voice room, run only when
 * words have been chosen.
 */
function Exercises() {
  const { t } = useLocalization()
  const room = useLiveKit({ recordsLearner: true })
  const { sessionReady } = usePracticeRoom(room)
  const magnitudes = useBrimoMagnitudes(room.agentAudioTrack)
  // Lives here and not in the exercise, because the visualizer and the layout outside the exercise
  // need it too.
  const [isPromptPlaying, setPromptPlaying] = useState(false)
  const controller = useVocabPracticeController({
    mode: VOCAB_PRACTICE_TYPES.PRACTICE,
    generateExercisesForRound,
    sendData: sessionReady ? room.sendData : undefined,
  })
  const { currentRoundExercises, currentRoundIndex, currentIndex, nextExercise } = controller
  // Undefined while there are no exercises yet, or if the index is past the end of the round. The
  // exercise area is then left out.
  const exercise = currentRoundExercises?.[currentIndex]
  const brimoStatus = isPromptPlaying ? 'active' : 'idle'
  // The key contains the round as well as the index, so going from "0-3" to "1-3" still mounts a
  // new exercise with fresh state and plays the slides. `LayoutAnimationConfig` leaves out the
  // slide for the exercise that is there when the area first appears, and for the one that is
  // there when the whole area goes away.
  return (
    <VocabPracticeLayout mode={VOCAB_PRACTICE_TYPES.PRACTICE} controller={controller} brimoStatus={brimoStatus}>
      <View style={styles.tutor}>
        {sessionReady ? (
          <BrimoVisualizer minimizeHeight size={TUTOR_SIZE} status={brimoStatus} magnitudes={magnitudes} />
        ) : (
          <PulsingCircle color={classicColors.primary} containerSize={40} />
        )}
        {room.connectionState === 'reconnecting' && <Reconnecting />}
      </View>
      {exercise && (
        <View style={layoutStyles.flex1}>
          <LayoutAnimationConfig skipEntering skipExiting>
            <Animated.View
              key={`${currentRoundIndex}-${currentIndex}`}
              entering={SlideInRight.duration(SLIDE_MS)}
              exiting={SlideOutLeft.duration(SLIDE_MS)}
              role="group"
              aria-label={t('vocab.practice')}
              style={StyleSheet.absoluteFill}
            >
              <VocabExerciseProvider
                exercise={exercise}
                nextExercise={nextExercise}
                livekit={room}
                sessionReady={sessionReady}
                onPlayingChange={setPromptPlaying}
              >
                <PracticeExercise />
              </VocabExerciseProvider>
            </Animated.View>
          </LayoutAnimationConfig>
        </View>
      )}
    </VocabPracticeLayout>
  )
}

/** Returns no exercises if the request fails. The round then ends immediately, and the learner can restart it. */
async function generateExercisesForRound(words: VocabItem[]) {
  try {
    // The `await` is needed here: if the promise were returned directly, a rejection would bypass
    // the `catch` below.
    return await generateVocabPractice(words)
  } catch (error) {
    // Reads the store through `getState` because this function runs outside rendering, where hooks
    // are not allowed.
    useClassicToastStore.getState().showError('error.common.generation.title', 'error.vocab.practice.generate.message')
    captureError('[generateExercisesForRound] Failed to generate vocab practice', error)
    return []
  }
}

/**
 * The fixed height keeps the exercise below from moving when the visualizer replaces the pulsing
 * circle.
 */
const styles = StyleSheet.create({
  tutor: { alignItems: 'center', justifyContent: 'center', height: (TUTOR_SIZE * 2) / 3 },
})
