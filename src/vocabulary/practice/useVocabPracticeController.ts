import { useEffect, useMemo, useState } from 'react'
import { useStore } from 'zustand'
import { useUserVocabStore } from '@/core/stores/useUserVocabStore'
import { useLatestRef } from '@/design/useLatestRef'
import { useTimer } from '@/design/useTimer'
import type { SendData } from '@/voice/roomMessages'
import {
  countRounds,
  createPracticeRounds,
  type PracticeRounds,
  type PracticeRoundsOptions,
  type PracticeState,
  type WordResult,
} from './engine/createPracticeRounds'
import { usePromptPreload } from './engine/usePromptPreload'

type Options = PracticeRoundsOptions & {
  /** Reaches the tutor, once it is ready in a voice room; without it no speech is prepared. */
  sendData?: SendData
}

/** One practice of the chosen words, from the first round to the last. It knows nothing of the screen that shows it. */
export function useVocabPracticeController({ sendData, ...options }: Options) {
  const latest = useLatestRef<PracticeRoundsOptions>(options)
  const timer = useTimer()
  const [rounds] = useState(() => createPracticeRounds(latest, timer))
  const { start } = rounds
  const state = useStore(rounds.store)
  const totalRounds = useUserVocabStore(({ practiceVocab }) => countRounds(practiceVocab))

  useEffect(() => start(), [start])
  const hasExercises = state.currentRoundExercises !== null
  useEffect(() => {
    if (hasExercises) timer.startTimer()
  }, [hasExercises, timer])
  usePromptPreload(state.currentRoundExercises, state.currentIndex, sendData)

  // By hand: `useShowController` tells whatever is new to the screen around it, which then draws this again.
  return useMemo(() => describePractice(rounds, state, totalRounds), [rounds, state, totalRounds])
}

function describePractice({ store, start, ...actions }: PracticeRounds, state: PracticeState, totalRounds: number) {
  const wordsWith = (wanted: WordResult) => [...state.results].flatMap(([id, result]) => (result === wanted ? id : []))
  const round = new Set(state.currentRoundExercises?.map(({ vocab }) => vocab.id))
  const mastered = wordsWith('mastered')
  const stillLearning = wordsWith('stillLearning')
  return {
    ...actions,
    ...state,
    totalRounds,
    /** Ids of words, over the whole practice and in this round. */
    mastered,
    stillLearning,
    currentRoundMastered: mastered.filter((id) => round.has(id)),
    currentRoundStillLearning: stillLearning.filter((id) => round.has(id)),
  }
}

export type VocabPracticeController = ReturnType<typeof useVocabPracticeController>
