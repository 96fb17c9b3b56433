import { useEffect, useMemo, useState } from 'react'
import { useStore } from 'zustand'
import { VOCAB_PRACTICE_TYPES } from '@/core/constants'
import { useUserVocabStore } from '@/core/stores/useUserVocabStore'
import { useLatestRef } from '@/design/useLatestRef'
import { useTimer } from '@/design/useTimer'
import { useKeepAwake } from '@/voice/engine/useConversationEffects'
import type { SendData } from '@/voice/roomMessages'
import {
  countRounds,
  createPracticeRounds,
  isRoundOver,
  type PracticeRounds,
  type PracticeRoundsOptions,
  type PracticeState,
  type WordResult,
} from './engine/createPracticeRounds'
import { usePromptPreload } from './engine/usePromptPreload'
import { usePracticeSessionStore } from './usePracticeSessionStore'

type Options = PracticeRoundsOptions & {
  /** Sends a message to the tutor. Without it, no speech is preloaded. */
  sendData?: SendData
}

/**
 * Runs a practice of the chosen words, from the first round to the last. The new and the classic screens share it. The
 * new screens read its state from `usePracticeSessionStore`.
 */
export function useVocabPracticeController({ sendData, ...options }: Options) {
  const latestOptions = useLatestRef<PracticeRoundsOptions>(options)
  const timer = useTimer()
  const [rounds] = useState(() => createPracticeRounds(latestOptions, timer))
  const { start } = rounds
  const state = useStore(rounds.store)
  const totalRounds = useUserVocabStore(({ practiceVocab }) => countRounds(practiceVocab))

  useEffect(() => start(), [start])
  const hasExercises = state.currentRoundExercises !== null
  useEffect(() => {
    if (hasExercises) timer.startTimer()
  }, [hasExercises, timer])
  // Learners speak with the coach without touching the screen, so the phone must not turn it off.
  useKeepAwake(options.mode === VOCAB_PRACTICE_TYPES.PRACTICE && !isRoundOver(state))
  usePromptPreload(state.currentRoundExercises, state.currentIndex, sendData)

  // Memoized by hand, because a new object in every render would cause an endless loop: `OpenPractice` renders again
  // when the store changes.
  const controller = useMemo(() => describePractice(rounds, state, totalRounds), [rounds, state, totalRounds])
  useEffect(() => usePracticeSessionStore.setState({ controller }), [controller])
  useEffect(() => () => usePracticeSessionStore.setState({ controller: null }), [])
  return controller
}

function describePractice({ store, start, ...actions }: PracticeRounds, state: PracticeState, totalRounds: number) {
  const idsWithResult = (rating: WordResult) =>
    [...state.results].flatMap(([id, result]) => (result === rating ? id : []))
  const roundIds = new Set(state.currentRoundExercises?.map(({ vocab }) => vocab.id))
  const mastered = idsWithResult('mastered')
  const stillLearning = idsWithResult('stillLearning')
  return {
    ...actions,
    ...state,
    totalRounds,
    /** Ids of the words that the learner has rated, in all rounds. */
    mastered,
    stillLearning,
    /** Ids of the words that the learner has rated in the current round. */
    currentRoundMastered: mastered.filter((id) => roundIds.has(id)),
    currentRoundStillLearning: stillLearning.filter((id) => roundIds.has(id)),
  }
}

export type VocabPracticeController = ReturnType<typeof useVocabPracticeController>
