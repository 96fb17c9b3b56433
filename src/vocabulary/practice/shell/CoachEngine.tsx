import { useEffect } from 'react'
import { generateVocabPractice } from '@/core/api/vocabulary'
import { VOCAB_PRACTICE_TYPES } from '@/core/constants'
import type { VocabItem } from '@/core/records/vocabulary'
import { captureError } from '@/core/report'
import { useLiveKit } from '@/voice/room/useLiveKit'
import type { VoiceRoomClient } from '@/voice/room/VoiceRoomClient'
import { useAutoListening } from '@/voice/turns/useAutoListening'
import { isRoundOver } from '../engine/createPracticeRounds'
import { ExercisePhaseType } from '../exercise'
import { useCoachSession } from '../useCoachSession'
import { usePracticeSessionStore } from '../usePracticeSessionStore'
import { usePracticeShellStore } from '../usePracticeShellStore'
import { useVocabPracticeController } from '../useVocabPracticeController'
import { useVocabExercise, VocabExerciseProvider } from '../VocabExerciseProvider'
import { leavePractice } from './leavePractice'

/** Pause before the tutor speaks, so that the learner can look at the new card. */
const PROMPT_DELAY_MS = 600

/** Runs a practice with the Vocab Coach in its own voice room. Renders nothing visible. */
export function CoachEngine() {
  const room = useLiveKit({ recordsLearner: true })
  const { sessionReady } = useCoachSession(room, { close: closePractice, onFailure: leaveAfterLoss })
  const controller = useVocabPracticeController({
    mode: VOCAB_PRACTICE_TYPES.PRACTICE,
    generateExercisesForRound,
    sendData: sessionReady ? room.sendData : undefined,
  })
  useDisconnectWhenOver(room, isRoundOver(controller))

  const { currentRoundExercises, currentIndex, nextExercise } = controller
  const exercise = currentRoundExercises?.[currentIndex]
  if (!exercise) return null
  return (
    <VocabExerciseProvider
      key={currentIndex}
      exercise={exercise}
      nextExercise={nextExercise}
      livekit={room}
      sessionReady={sessionReady}
      promptStartDelayMs={PROMPT_DELAY_MS}
    >
      <ExerciseEffects />
    </VocabExerciseProvider>
  )
}

/** Leaves the voice room when the round is over, so that the microphone is off while the learner reads the results. */
function useDisconnectWhenOver({ disconnect }: VoiceRoomClient, isOver: boolean) {
  useEffect(() => {
    if (isOver) void disconnect() // the room is no longer needed
  }, [isOver, disconnect])
}

/** Copies the exercise to the store for the cards and the footer. Turns the microphone on while the learner answers. */
function ExerciseEffects() {
  const exerciseContext = useVocabExercise()
  useEffect(() => usePracticeSessionStore.setState({ exerciseContext }), [exerciseContext])

  const { phase, livekit } = exerciseContext
  useAutoListening({
    mode: phase.type === ExercisePhaseType.USER_RESPONDING ? 'mic-only' : 'off',
    localMicTrack: livekit.localMicTrack,
    setMicEnabled: livekit.setMicEnabled,
    onSilence() {},
  })
  return null
}

const closePractice = () => usePracticeShellStore.getState().close()

function leaveAfterLoss(error: unknown) {
  captureError('[useCoachShell] LiveKit init failed', error)
  leavePractice('error.network.connection.message')
}

async function generateExercisesForRound(words: VocabItem[]) {
  try {
    return await generateVocabPractice(words)
  } catch (error) {
    // While the exercises were loading, the learner may have switched to Quick Review. Let that continue.
    const { mode } = usePracticeSessionStore.getState()
    if (mode === VOCAB_PRACTICE_TYPES.PRACTICE) leavePractice('error.vocab.practice.generate.message')
    throw error
  }
}
