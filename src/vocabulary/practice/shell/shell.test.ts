/*
 * Checks the pure helpers of the practice shell with sample inputs, and the shell store with fake
 * timers. The layout, footer and results tests are independent of each other. The last two share
 * the real shell store, so their order matters: the first of them has to leave it closed for the
 * second.
 */
import type { VocabItem } from '@/core/records/vocabulary'
import { useToastStore } from '@/core/stores/useToastStore'
import type { Translate } from '@/core/texts/useLocalization'
import type { ExercisePhase } from '../exercise'
import { usePracticeShellStore } from '../usePracticeShellStore'
import { archContent, archContentKey } from './archContent'
import { leavePractice } from './leavePractice'
import { practiceLayout } from './practiceLayout'
import { practiceResults } from './practiceResults'

// In the first case the width decides: (390 - 48) * 173 / 118 is 501, below 60 % of 844, so the
// card keeps scale 1. In the last, the free height of 18 is just the `PEEK_OFFSET` that the deck
// needs, so the deck moves up from the centre to 104, directly below the header.
it.each([
  [
    { width: 390, height: 844, insets: { top: 47, bottom: 34 } },
    { cardHeight: 501, x: 24, y: 174, shown: 501 },
  ],
  // On a low phone, a card takes up at most 60 % of the window's height.
  [
    { width: 360, height: 640, insets: { top: 24, bottom: 0 } },
    { cardHeight: 430, x: 49, y: 136, shown: 384 },
  ],
  // With Android's three navigation buttons, the front card, which begins at 122, still ends above the footer.
  [
    { width: 360, height: 640, insets: { top: 24, bottom: 48 } },
    { cardHeight: 382, x: 50, y: 104, shown: 382 },
  ],
])('calculates the size and position of the cards in %j', (window, expected) => {
  // The 300 is the top of the home's practice card. It affects `closed` alone, which this test
  // leaves out.
  const { cardHeight, open } = practiceLayout(window, 300)
  expect({
    cardHeight: Math.round(cardHeight),
    x: Math.round(open.x),
    y: Math.round(open.y),
    shown: Math.round(cardHeight * open.scaleY),
  }).toEqual(expected)
})

const RESPONDING: ExercisePhase = { type: 'user_responding' }
const graded = (result: string): ExercisePhase => ({ type: 'showing_result', result })

it.each<[Partial<Parameters<typeof archContent>[0]>, string]>([
  [{}, 'text:speak.connection.connecting'],
  // Between two exercises, and before a second try, the tutor is about to speak.
  [{ phase: { type: 'initializing' }, isTutorReady: true }, 'text:new.practice.brimoSpeaking'],
  [{ phase: RESPONDING }, 'text:new.conversation.listening'],
  [{ phase: RESPONDING, isSpeakExercise: true }, 'text:Respond in Spanish'],
  [{ phase: RESPONDING, isSpeakExercise: true, language: undefined }, 'text:Respond'],
  [{ phase: RESPONDING, isGivingUpOffered: true }, 'dontKnow'],
  [{ phase: graded('correct') }, 'continue'],
  [{ phase: graded('incorrect') }, 'actions'],
  [{ phase: graded('correct'), isSpeakExercise: true }, 'classify'],
])('shows in the state %j: %s', (moment, expected) => {
  // `moment` is spread last, so it overrides the defaults, even with an explicit undefined as for
  // `language`. The translation function returns its key, which is why most expected texts are
  // keys.
  const content = archContent(
    {
      phase: undefined,
      isSpeakExercise: false,
      language: 'Spanish',
      isGivingUpOffered: false,
      isTutorReady: false,
      ...moment,
    },
    ((key: string) => key) as Translate,
  )
  expect(archContentKey(content)).toBe(expected)
})

it('counts each word once, and calculates the mastery from the rated words only', () => {
  const word = (id: number) => ({ type: 'repeat', vocab: { id } as VocabItem })
  // `entries()` pairs each rating with its index, so equal ratings stay separate in the map.
  const resultsOf = (...ratings: ('mastered' | 'stillLearning')[]) =>
    practiceResults(
      { currentRoundExercises: [word(1), word(2), word(2)], results: new Map(ratings.entries()), duration: 125 },
      ((key: string) => key) as Translate,
    )
  // Three of four ratings are mastered, hence 75 %, and 125 seconds are 2 minutes and 5 seconds.
  expect(resultsOf('mastered', 'mastered', 'mastered', 'stillLearning').stats.map(({ value }) => value)).toEqual([
    '2',
    '75%',
    '02:05',
  ])
  expect(resultsOf().stats[1]?.value).toBe('0%')
})

it('opens the next practice only after the last one has closed', () => {
  jest.useFakeTimers()
  const { open, close } = usePracticeShellStore.getState()
  const phase = () => usePracticeShellStore.getState().phase
  const whenHome = jest.fn()
  open()
  jest.advanceTimersByTime(1000)
  expect(phase()).toBe('open')
  close(whenHome)
  // This call and the next come while the practice is closing and change nothing: the phase stays,
  // and the first callback is kept.
  close()
  open()
  expect([phase(), whenHome.mock.calls.length]).toEqual(['closing', 0])
  jest.advanceTimersByTime(2000)
  expect([phase(), whenHome.mock.calls.length]).toEqual(['closed', 1])
  open()
  expect(phase()).toBe('opening')
  // Returns the shared store to closed, which the next test relies on for its first call.
  close()
  jest.advanceTimersByTime(2000)
})

it('shows why a practice cannot continue, unless the learner is already closing it', () => {
  jest.useFakeTimers()
  const message = () => useToastStore.getState().toast?.message
  leavePractice('too late')
  expect(message()).toBeUndefined()
  usePracticeShellStore.getState().open()
  leavePractice('no exercises')
  // The phase is already closing, so the first message stays in the toast.
  leavePractice('no room either')
  expect(message()).toBe('no exercises')
  expect(usePracticeShellStore.getState().phase).toBe('closing')
})
