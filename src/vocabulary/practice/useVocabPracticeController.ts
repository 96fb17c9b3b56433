import { useEffect, useState } from 'react'
import { useStore } from 'zustand'
import { VOCAB_PRACTICE_TYPES } from '@/core/constants'
import { useTimer } from '@/design/motion/useTimer'
import { useKeepAwake } from '@/voice/engine/useConversationEffects'
import type { SendData } from '@/voice/room/roomMessages'
import { createPracticeRounds, isRoundOver, type PracticeOptions } from './engine/createPracticeRounds'
import { usePromptPreload } from './engine/usePromptPreload'
import { usePracticeSessionStore } from './usePracticeSessionStore'

type Options = PracticeOptions & {
  /** Sends a message to the tutor. Without it, no speech is preloaded. */
  sendData?: SendData
}

/**
 * Runs a practice of the chosen words, from the first round to the last. The new and the classic screens share it. The
 * new screens read its state from `usePracticeSessionStore`.
 */
export function useVocabPracticeController({ sendData, ...options }: Options) {
  const timer = useTimer()
  const [rounds] = useState(() => createPracticeRounds(options, timer))
  const controller = useStore(rounds)
  const { restartSession, currentRoundExercises, currentIndex } = controller

  useEffect(() => restartSession(), [restartSession])
  const hasExercises = currentRoundExercises !== null
  useEffect(() => {
    if (hasExercises) timer.startTimer()
  }, [hasExercises, timer])
  // Learners speak with the coach without touching the screen, so the phone must not turn it off.
  useKeepAwake(options.mode === VOCAB_PRACTICE_TYPES.PRACTICE && !isRoundOver(controller))
  usePromptPreload(currentRoundExercises, currentIndex, sendData)

  useEffect(() => usePracticeSessionStore.setState({ controller }), [controller])
  useEffect(() => usePracticeSessionStore.getState().resetSession, [])
  return controller
}

export type VocabPracticeController = ReturnType<typeof useVocabPracticeController>
