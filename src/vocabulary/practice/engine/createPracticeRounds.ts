import { createStore } from 'zustand'
import type { VocabPracticeType } from '@/core/constants'
import type { VocabExercise, VocabItem } from '@/core/records/vocabulary'
import { captureError } from '@/core/report'
import { countPractice } from '@/core/stores/countPractice'
import { getUserActiveLanguage } from '@/core/stores/useUserLanguagesStore'
import { useUserVocabStore } from '@/core/stores/useUserVocabStore'
import { wait } from '@/core/waiting'
import type { Timer } from '@/design/useTimer'
import { analytics } from '@/platform/analytics'
import { triggerHaptic } from '@/platform/haptics'
import { interruptPlayback } from '@/voice/audioPlayback'
import { getExerciseConfig } from '../exercise'

export const ROUND_SIZE = 10

/** How long the results of a round wait until the server has counted it, so that a longer streak can be celebrated. */
const STREAK_WAIT_MS = 3000

/** How the learner rates a word. */
export type WordResult = 'mastered' | 'stillLearning'

export type PracticeState = {
  /** True while the exercises of a round are being generated, and while the server counts the round. */
  loading: boolean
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
}

export type PracticeRoundsOptions = {
  mode: VocabPracticeType
  /** If this rejects, it must have shown an error to the learner. */
  generateExercisesForRound: (words: VocabItem[]) => Promise<VocabExercise[]>
  onGoBack?: (wasStillLearning: boolean, wasMastered: boolean) => void
}

const getPracticeWords = () => useUserVocabStore.getState().practiceVocab

/**
 * Runs a practice in rounds of `ROUND_SIZE` words. `options` is a ref, so that callbacks are always the latest ones.
 */
export function createPracticeRounds(options: { current: PracticeRoundsOptions }, timer: Timer) {
  const store = createStore<PracticeState>(() => ({
    loading: false,
    currentRoundIndex: 0,
    currentRoundExercises: null,
    currentIndex: 0,
    results: new Map(),
    newStreak: null,
    duration: 0,
  }))

  async function prepareRound(currentRoundIndex: number) {
    store.setState({ loading: true, currentRoundIndex, currentRoundExercises: null, currentIndex: 0 })
    const firstIndex = currentRoundIndex * ROUND_SIZE
    const words = getPracticeWords().slice(firstIndex, firstIndex + ROUND_SIZE)
    const exercises = await options.current.generateExercisesForRound(words).catch((error) => {
      captureError('[prepareRound] Failed to generate exercises', error)
      return null
    })
    store.setState({ loading: false, currentRoundExercises: exercises })
  }

  function start() {
    if (getPracticeWords().length > 0) void prepareRound(0)
  }

  /** Continues with the next exercise. Without `word` and `result`, the current word isn't rated. */
  function nextExercise(word?: VocabItem, result?: WordResult) {
    const { currentRoundExercises, currentIndex } = store.getState()
    const exercise = currentRoundExercises?.[currentIndex]
    if (!exercise) return // the round is already over
    interruptPlayback()
    if (word && result) rateWord(word, result, exercise)

    const isOver = currentIndex + 1 === currentRoundExercises?.length
    store.setState({ currentIndex: currentIndex + 1, loading: isOver })
    if (isOver) void reportPractice()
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
      mode: options.current.mode,
    })
    store.setState(({ results }) => ({ results: new Map(results).set(word.id, result) }))
    const { vocab, updateVocab } = useUserVocabStore.getState()
    const savedWord = vocab.find(({ id }) => id === word.id)
    if (savedWord?.mastered !== isMastered) void updateVocab([word.id], { mastered: isMastered })
    triggerHaptic(isMastered ? 'medium' : 'light')
  }

  async function reportPractice() {
    const duration = timer.getDuration()
    timer.resetTimer() // each round counts as a practice
    store.setState({ duration })
    const counted = countPractice({
      type: options.current.mode,
      duration,
      practiceData: { numVocab: getPracticeWords().length },
    }).then((newStreak) => {
      if (newStreak !== undefined) store.setState({ newStreak })
    })
    await Promise.race([counted, wait(STREAK_WAIT_MS)])
    store.setState({ loading: false })
  }

  function nextRound() {
    const next = store.getState().currentRoundIndex + 1
    if (next < countRounds(getPracticeWords())) void prepareRound(next)
  }

  function restartRound() {
    const { currentRoundExercises, currentRoundIndex, results } = store.getState()
    // If generating the exercises failed, try it again.
    if (!currentRoundExercises?.length) return void prepareRound(currentRoundIndex)
    const ids = new Set(currentRoundExercises.map(({ vocab }) => vocab.id))
    store.setState({ currentIndex: 0, results: new Map([...results].filter(([id]) => !ids.has(id))) })
  }

  function restartSession() {
    store.setState({ results: new Map() })
    void prepareRound(0)
  }

  function focusOnStillLearning() {
    const { results } = store.getState()
    const words = getPracticeWords().filter(({ id }) => results.get(id) === 'stillLearning')
    useUserVocabStore.getState().setPracticeVocab(words)
    restartSession()
  }

  function goBack() {
    const { currentRoundExercises, currentIndex, results } = store.getState()
    const previous = currentRoundExercises?.[currentIndex - 1]
    if (!previous) return
    const { id } = previous.vocab
    const wasStillLearning = results.get(id) === 'stillLearning'
    const wasMastered = results.get(id) === 'mastered'
    store.setState({
      currentIndex: currentIndex - 1,
      results: new Map([...results].filter(([other]) => other !== id)),
    })
    options.current.onGoBack?.(wasStillLearning, wasMastered)
  }

  return { store, start, nextExercise, nextRound, restartRound, restartSession, focusOnStillLearning, goBack }
}

export type PracticeRounds = ReturnType<typeof createPracticeRounds>

export const isRoundOver = ({ currentRoundExercises, currentIndex }: PracticeState) =>
  currentIndex === currentRoundExercises?.length

export const countRounds = (words: unknown[]) => Math.ceil(words.length / ROUND_SIZE)
