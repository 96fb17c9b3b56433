import { createStore } from 'zustand'
import type { VocabPracticeType } from '@/core/constants'
import type { VocabExercise, VocabItem } from '@/core/records/vocabulary'
import { captureError } from '@/core/report'
import { countPractice } from '@/core/stores/countPractice'
import { getUserActiveLanguage } from '@/core/stores/useUserLanguagesStore'
import { useUserVocabStore } from '@/core/stores/useUserVocabStore'
import { wait } from '@/core/waiting'
import type { Timer } from '@/design/motion/useTimer'
import { analytics } from '@/platform/services/analytics'
import { triggerHaptic } from '@/platform/touch/haptics'
import { interruptPlayback } from '@/voice/playback/audioPlayback'
import { getExerciseConfig } from '../exercise'

export const ROUND_SIZE = 10

/** How long the results of a round wait until the server has counted it, so that a longer streak can be celebrated. */
const STREAK_WAIT_MS = 3000

/** How the learner rates a word. */
export type WordResult = 'mastered' | 'stillLearning'

export type PracticeRounds = {
  /** True while the exercises of a round are being generated, and for a moment after the round, see `STREAK_WAIT_MS`. */
  loading: boolean
  totalRounds: number
  currentRoundIndex: number
  /** Null until they have been generated. */
  currentRoundExercises: VocabExercise[] | null
  /** Index of the current exercise. When the round is over, it equals the number of exercises. */
  currentIndex: number
  /** The ratings of the whole practice, by word id. */
  results: ReadonlyMap<number, WordResult>
  /** The new length of the streak in days, or null if this practice hasn't extended it. */
  newStreak: number | null
  /** Duration of the latest round in seconds. */
  duration: number
  /** Starts the first round, also if the learner has already practised all rounds. */
  restartSession: () => void
  nextRound: () => void
  restartRound: () => void
  /** Starts again with only the words that are not mastered. */
  focusOnStillLearning: () => void
  /** Continues with the next exercise. Without `word` and `result`, the current word isn't rated. */
  nextExercise: (word?: VocabItem, result?: WordResult) => void
  /** Returns to the previous exercise, and removes its rating. */
  goBack: () => void
}

export type PracticeOptions = {
  mode: VocabPracticeType
  /** If this rejects, it must have shown an error to the learner. */
  generateExercisesForRound: (words: VocabItem[]) => Promise<VocabExercise[]>
}

/** Runs a practice in rounds of `ROUND_SIZE` words. */
export const createPracticeRounds = ({ mode, generateExercisesForRound }: PracticeOptions, timer: Timer) =>
  createStore<PracticeRounds>()((set, get) => {
    const getWords = () => useUserVocabStore.getState().practiceVocab

    async function prepareRound(currentRoundIndex: number) {
      const totalRounds = Math.ceil(getWords().length / ROUND_SIZE)
      if (currentRoundIndex >= totalRounds) return
      set({ loading: true, totalRounds, currentRoundIndex, currentRoundExercises: null, currentIndex: 0 })
      const firstIndex = currentRoundIndex * ROUND_SIZE
      const words = getWords().slice(firstIndex, firstIndex + ROUND_SIZE)
      const exercises = await generateExercisesForRound(words).catch((error) => {
        captureError('[prepareRound] Failed to generate exercises', error)
        return null
      })
      set({ loading: false, currentRoundExercises: exercises })
    }

    function rateWord(word: VocabItem, result: WordResult, exercise: VocabExercise) {
      const { prompt, target, isOpenEnded = false } = getExerciseConfig(exercise)
      const isMastered = result === 'mastered'
      analytics.capture('vocab_practice_result', {
        language: getUserActiveLanguage()?.language ?? null,
        vocab_text: word.text,
        prompt,
        target,
        is_open_ended: isOpenEnded,
        spoken_tokens: '',
        result: isMastered ? 'mastered' : 'still_learning',
        mode,
      })
      set(({ results }) => ({ results: new Map(results).set(word.id, result) }))
      const { vocab, updateVocab } = useUserVocabStore.getState()
      const savedWord = vocab.find(({ id }) => id === word.id)
      if (savedWord?.mastered !== isMastered) void updateVocab([word.id], { mastered: isMastered })
      triggerHaptic(isMastered ? 'medium' : 'light')
    }

    async function reportPractice() {
      const duration = timer.getDuration()
      timer.resetTimer() // each round counts as a practice
      set({ duration })
      const counted = countPractice({ type: mode, duration, practiceData: { numVocab: getWords().length } })
      void counted.then((newStreak) => newStreak !== undefined && set({ newStreak }))
      await Promise.race([counted, wait(STREAK_WAIT_MS)])
      set({ loading: false })
    }

    const removeResults = (words: VocabItem[]) =>
      set(({ results }) => ({ results: new Map([...results].filter(([id]) => !words.some((word) => word.id === id))) }))

    return {
      loading: false,
      totalRounds: 0,
      currentRoundIndex: 0,
      currentRoundExercises: null,
      currentIndex: 0,
      results: new Map(),
      newStreak: null,
      duration: 0,
      restartSession() {
        set({ results: new Map() })
        void prepareRound(0)
      },
      nextRound: () => void prepareRound(get().currentRoundIndex + 1),
      restartRound() {
        const { currentRoundExercises, currentRoundIndex } = get()
        // If generating the exercises failed, try it again.
        if (!currentRoundExercises?.length) return void prepareRound(currentRoundIndex)
        removeResults(currentRoundExercises.map(({ vocab }) => vocab))
        set({ currentIndex: 0 })
      },
      focusOnStillLearning() {
        const { results, restartSession } = get()
        const words = getWords().filter(({ id }) => results.get(id) === 'stillLearning')
        useUserVocabStore.getState().setPracticeVocab(words)
        restartSession()
      },
      nextExercise(word, result) {
        const { currentRoundExercises, currentIndex } = get()
        const exercise = currentRoundExercises?.[currentIndex]
        if (!exercise) return // the round is already over
        interruptPlayback()
        if (word && result) rateWord(word, result, exercise)

        const isOver = currentIndex + 1 === currentRoundExercises?.length
        set({ currentIndex: currentIndex + 1, loading: isOver })
        if (isOver) void reportPractice()
      },
      goBack() {
        const { currentRoundExercises, currentIndex } = get()
        const previous = currentRoundExercises?.[currentIndex - 1]
        if (!previous) return
        removeResults([previous.vocab])
        set({ currentIndex: currentIndex - 1 })
      },
    }
  })

export const isRoundOver = ({ currentRoundExercises, currentIndex }: PracticeRounds) =>
  currentIndex === currentRoundExercises?.length
