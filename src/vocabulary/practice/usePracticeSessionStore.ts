import { create } from 'zustand'
import { VOCAB_PRACTICE_TYPES, type VocabPracticeType } from '@/core/constants'
import type { SpeechCache } from '@/voice/usePlayAudio'
import type { VocabPracticeController } from './useVocabPracticeController'
import type { VocabExerciseContext } from './VocabExerciseProvider'

type PracticeSession = {
  /** The rounds of the practice, as long as one runs. */
  controller: VocabPracticeController | null
  /** What the coach and the learner are at. */
  exercise: VocabExerciseContext | null
}

type PracticeSessionState = PracticeSession & {
  /** "vocab_practice" is Vocab Coach, "vocab_review" Quick Review. */
  mode: VocabPracticeType
  /** Speech that has been heard or sent ahead. */
  ttsCache: SpeechCache
  setMode: (mode: VocabPracticeType) => void
  resetSession: () => void
}

const NO_SESSION: PracticeSession = { controller: null, exercise: null }

/** The practice on the home: its engine tells here what the cards, the footer and the results show. */
export const usePracticeSessionStore = create<PracticeSessionState>()((set, get) => ({
  ...NO_SESSION,
  mode: VOCAB_PRACTICE_TYPES.PRACTICE,
  ttsCache: new Map(),
  setMode: (mode) => {
    if (mode === get().mode) return
    get().resetSession()
    set({ mode })
  },
  resetSession: () => {
    get().ttsCache.clear()
    set(NO_SESSION)
  },
}))
