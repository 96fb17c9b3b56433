import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { generateVocabPractice } from '@/core/api/vocabulary'
import { VOCAB_PRACTICE_TYPES } from '@/core/constants'
import type { VocabItem } from '@/core/records/vocabulary'
import { captureError } from '@/core/report'
import { useClassicToastStore } from '@/core/stores/useClassicToastStore'
import { useVocabPracticeController } from '@/vocabulary/practice/useVocabPracticeController'
import { useBrimoMagnitudes } from '@/voice/useBrimoMagnitudes'
import { useLiveKit } from '@/voice/useLiveKit'
import { classicColors } from '../controls/colors'
import { PulsingCircle } from '../controls/PulsingCircle'
import { Reconnecting } from '../controls/Reconnecting'
import { BrimoVisualizer } from '../tutor/BrimoVisualizer'
import { RequireChosenWords } from './RequireChosenWords'
import { SlidingExercises } from './SlidingExercises'
import { usePracticeRoom } from './usePracticeRoom'
import { VocabPracticeLayout } from './VocabPracticeLayout'

const TUTOR_SIZE = 200

/** A practice with the Vocab Coach, who speaks, listens and rates the answers in a voice room. */
export function Practice() {
  return (
    <RequireChosenWords>
      <Exercises />
    </RequireChosenWords>
  )
}

function Exercises() {
  const room = useLiveKit({ recordsLearner: true })
  const { sessionReady, ttsCache } = usePracticeRoom(room)
  const magnitudes = useBrimoMagnitudes(room.agentAudioTrack)
  const [isPromptPlaying, setPromptPlaying] = useState(false)
  const controller = useVocabPracticeController({
    mode: VOCAB_PRACTICE_TYPES.PRACTICE,
    generateExercisesForRound,
    sendData: sessionReady ? room.sendData : undefined,
  })
  const brimoStatus = isPromptPlaying ? 'active' : 'idle'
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
      <SlidingExercises
        controller={controller}
        room={room}
        sessionReady={sessionReady}
        ttsCache={ttsCache}
        onPlayingChange={setPromptPlaying}
      />
    </VocabPracticeLayout>
  )
}

/** Returns no exercises if the request fails. The round then ends immediately, and the learner can restart it. */
async function generateExercisesForRound(words: VocabItem[]) {
  try {
    return await generateVocabPractice(words)
  } catch (error) {
    useClassicToastStore.getState().showError('error.common.generation.title', 'error.vocab.practice.generate.message')
    captureError('[generateExercisesForRound] Failed to generate vocab practice', error)
    return []
  }
}

const styles = StyleSheet.create({
  tutor: { alignItems: 'center', justifyContent: 'center', height: (TUTOR_SIZE * 2) / 3 },
})
