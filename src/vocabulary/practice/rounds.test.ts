/*
 * Runs whole practices through `useVocabPracticeController` with the app's real stores, in which
 * only the functions that save words and count practices are mocked. `practise` fills the stores,
 * mounts the hook and waits for the first round; `run` and `finishRound` then act as the learner.
 * The stores and mocks are shared by the tests, so each test starts with `practise`, and those
 * with fake timers restore the real ones at their end.
 */
import { act, renderHook } from '@testing-library/react'
import { VOCAB_PRACTICE_TYPES } from '@/core/constants'
import type { VocabExercise, VocabItem } from '@/core/records/vocabulary'
import { useUserLanguagesStore } from '@/core/stores/useUserLanguagesStore'
import { useUserStreakStore } from '@/core/stores/useUserStreakStore'
import { useUserVocabStore } from '@/core/stores/useUserVocabStore'
import { usePracticeSessionStore } from './usePracticeSessionStore'
import { useVocabPracticeController } from './useVocabPracticeController'

type Options = Parameters<typeof useVocabPracticeController>[0]

/**
 * Only word 0 starts as mastered, which shows that a rating is saved only when it changes the
 * word.
 */
const words = (count: number) =>
  Array.from({ length: count }, (_, id) => ({ id, text: `word ${id}`, mastered: id === 0 }) as VocabItem)

const completePractice = jest.fn(async () => ({ newStreak: 7, streakIncreased: true }))
const updateVocab = jest.fn(async () => {})

async function practise(count: number, options: Partial<Options> = {}) {
  const vocab = words(count)
  useUserVocabStore.setState({ vocab, practiceVocab: vocab, updateVocab })
  useUserStreakStore.setState({ completePractice })
  useUserLanguagesStore.setState({ userLanguages: [{ language: 'Spanish', level: 2, is_active: true, goal: '' }] })
  const { result, rerender, unmount } = renderHook(() =>
    useVocabPracticeController({
      mode: VOCAB_PRACTICE_TYPES.REVIEW,
      generateExercisesForRound: async (round) => round.map((vocab) => ({ type: 'flashcard', vocab })),
      ...options,
    }),
  )
  // Lets the promise of the generated exercises settle. Before that, `currentRoundExercises` is
  // still null.
  await act(async () => {})
  return {
    result,
    rerender,
    unmount,
    run: (action: () => void) => act(async () => action()),
    /** Gives all remaining words of the round the same rating. */
    async finishRound(answer: 'mastered' | 'stillLearning') {
      // Reads `result.current` anew on each turn, because every rating renders the hook again.
      // Starts at the current exercise, so words already rated are left alone.
      while (result.current.currentIndex < (result.current.currentRoundExercises?.length ?? 0)) {
        const exercise = result.current.currentRoundExercises?.[result.current.currentIndex]
        await act(async () => result.current.nextExercise(exercise?.vocab, answer))
      }
    },
  }
}

// Clears the recorded calls but keeps the implementations, so `completePractice` still answers
// with a streak of 7.
beforeEach(() => jest.clearAllMocks())

it('reports a practice of 23 words after each of its rounds', async () => {
  jest.useFakeTimers()
  const { result, run, finishRound } = await practise(23)
  for (const size of [10, 10, 3]) {
    expect(result.current.currentRoundExercises).toHaveLength(size)
    // Each round lasts a minute. The timer is reset after each report, so the durations are 60, 60
    // and 60, not 60, 120 and 180.
    await run(() => jest.advanceTimersByTime(60_000))
    await finishRound('mastered')
    // After the third round this does nothing: index 3 is not below the total of 3 rounds, so
    // `currentRoundIndex` stays 2.
    await run(result.current.nextRound)
  }
  expect(completePractice.mock.calls).toEqual(
    Array(3).fill([expect.objectContaining({ type: 'vocab_review', duration: 60, practiceData: { numVocab: 23 } })]),
  )
  expect(result.current).toMatchObject({ totalRounds: 3, currentRoundIndex: 2, newStreak: 7 })
  expect(result.current.results.size).toBe(23)
  expect(updateVocab).toHaveBeenCalledTimes(22) // one word was already mastered
  jest.useRealTimers()
})

it('does not wait long for the server after the last card, and accepts no further rating', async () => {
  jest.useFakeTimers()
  const { result, run } = await practise(1)
  // Stays unresolved until the test answers, like a slow server.
  const answer = Promise.withResolvers<{ newStreak: number; streakIncreased: boolean }>()
  completePractice.mockReturnValueOnce(answer.promise)
  // Both calls happen before the next render. The second finds no exercise at index 1 and returns,
  // so neither the rating nor the saved word changes.
  await run(() => {
    result.current.nextExercise(words(1)[0], 'stillLearning')
    result.current.nextExercise(words(1)[0], 'mastered')
  })
  expect(result.current).toMatchObject({ currentIndex: 1, loading: true, results: new Map([[0, 'stillLearning']]) })
  expect(updateVocab.mock.calls).toEqual([[[0], { mastered: false }]])
  // The async variant also runs the promise callbacks that follow the timer, and these are what
  // end the loading.
  await act(() => jest.advanceTimersByTimeAsync(3000))
  expect(result.current).toMatchObject({ loading: false, newStreak: null })
  await run(() => result.current.restartRound())
  // The streak is stored by a separate callback, not by the race against the wait, so a late
  // answer still counts.
  await run(() => answer.resolve({ newStreak: 7, streakIncreased: true }))
  expect(result.current.newStreak).toBe(7) // to celebrate it after this round
  jest.useRealTimers()
})

it('undoes a rating, and practises the words that are still being learnt again', async () => {
  const { result, run, finishRound } = await practise(3)
  const [first] = words(3)
  await run(() => result.current.nextExercise(first, 'mastered'))
  await run(result.current.goBack)
  expect(result.current).toMatchObject({ currentIndex: 0, results: new Map() })
  await run(() => result.current.nextExercise(first, 'stillLearning'))
  // Word 0 is already rated, so this rates only words 1 and 2.
  await finishRound('mastered')
  expect(result.current).toMatchObject({ currentIndex: 3 })
  expect([...result.current.results]).toEqual([
    [0, 'stillLearning'],
    [1, 'mastered'],
    [2, 'mastered'],
  ])

  // The words are picked before the restart empties the results. One word is left, which makes one
  // round.
  await run(result.current.focusOnStillLearning)
  expect(result.current).toMatchObject({ currentIndex: 0, totalRounds: 1, results: new Map() })
  expect(result.current.currentRoundExercises?.map(({ vocab }) => vocab.id)).toEqual([0])
})

it('preloads each prompt once, as soon as there is a voice room', async () => {
  // Without a translation, a `fill_in` exercise also speaks its sentence, so each prompt here is
  // simply the text of the word.
  const exercise = (type: string, vocab: VocabItem): VocabExercise => ({ type, data: { sentence: vocab.text }, vocab })
  const sendData = jest.fn()
  const { result, run } = await practise(4, {
    sendData,
    generateExercisesForRound: async (round) => round.map((vocab, i) => exercise(i % 2 ? 'fill_in' : 'repeat', vocab)),
  })
  // Moves on without a rating. The window shifts from words 0–2 to words 1–3, of which only word 3
  // is new. It is a `fill_in` exercise, so the app doesn't need its audio.
  await run(() => result.current.nextExercise())
  expect(sendData.mock.calls).toEqual([
    ['preload_tts', { prompts: ['word 0', 'word 1', 'word 2'], cacheForClient: ['word 0', 'word 2'] }],
    ['preload_tts', { prompts: ['word 3'], cacheForClient: [] }],
  ])
})

it('forgets the speech of a practice that has ended, because the learner can choose another voice', async () => {
  const { unmount } = await practise(3)
  const { ttsCache, controller } = usePracticeSessionStore.getState()
  expect(controller).not.toBeNull()
  ttsCache.set('word 1', 'audio')
  unmount()
  // The state is fetched again, because the constants above were read before the practice ended.
  expect(usePracticeSessionStore.getState()).toMatchObject({ controller: null, ttsCache: new Map() })
})

it('starts no timer if the learner closes the practice before the exercises have loaded', async () => {
  jest.useFakeTimers()
  const generation = Promise.withResolvers<VocabExercise[]>()
  const { unmount, run } = await practise(3, { generateExercisesForRound: () => generation.promise })
  unmount()
  await run(() => generation.resolve([]))
  // Runs each waiting timer once. A repeating timer would schedule itself again and show up in the
  // count below.
  jest.runOnlyPendingTimers()
  expect(jest.getTimerCount()).toBe(0)
  jest.useRealTimers()
})

it('stops loading when the exercises cannot be made', async () => {
  const reported = jest.spyOn(console, 'error').mockReturnValue()
  // `prepareRound` catches the rejection, reports it and stores null, so the learner can start the
  // round again.
  const { result } = await practise(3, { generateExercisesForRound: () => Promise.reject(new Error('503')) })
  expect(result.current).toMatchObject({ loading: false, currentRoundExercises: null })
  expect(reported).toHaveBeenCalled()
})
