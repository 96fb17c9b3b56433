import { create } from 'zustand'
import { VOCAB_PRACTICE_TYPES, type VocabPracticeType } from '@/core/constants'
import { isVoiceSupported } from '@/platform/sound/voiceSupport'
import type { SpeechCache } from '@/voice/playback/usePlayAudio'
import type { PracticeRounds } from './engine/createPracticeRounds'
import type { VocabExerciseContext } from './VocabExerciseProvider'

type PracticeSession = {
  /** The state of the running practice, or null if there is none. */
  controller: PracticeRounds | null
  /** The current exercise with the Vocab Coach. */
  exerciseContext: VocabExerciseContext | null
}

type PracticeSessionState = PracticeSession & {
  /** "vocab_practice" is Vocab Coach, "vocab_review" is Quick Review. */
  mode: VocabPracticeType
  /** Speech that has already been played or preloaded. */
  ttsCache: SpeechCache
  setMode: (mode: VocabPracticeType) => void
  /** Call this when a practice ends. */
  resetSession: () => void
}

/** The practice that opens first. Quick Review needs no voice room. */
export const DEFAULT_PRACTICE_MODE = isVoiceSupported ? VOCAB_PRACTICE_TYPES.PRACTICE : VOCAB_PRACTICE_TYPES.REVIEW

const NO_SESSION: PracticeSession = { controller: null, exerciseContext: null }

/**
 * The practice on the home. `CoachEngine` or `ReviewEngine` updates it; the cards, the footer and the results read
 * it.
 */
export const usePracticeSessionStore = create<PracticeSessionState>()((set, get) => ({
  ...NO_SESSION,
  mode: DEFAULT_PRACTICE_MODE,
  ttsCache: new Map(),
  setMode: (mode) => set({ ...NO_SESSION, mode }),
  resetSession: () => {
    get().ttsCache.clear()
    set(NO_SESSION)
  },
}))
