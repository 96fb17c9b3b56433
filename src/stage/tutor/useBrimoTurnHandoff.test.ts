/*
 * Takes the hook through turns of a conversation with fake timers, and checks what is on the
 * screen at each moment. `tutorTalks` renders it in an open conversation, `change` alters its
 * inputs, and `face` sums up the returned flags in a short name. The character's report goes
 * through the store's own event function.
 */
import { act, renderHook } from '@testing-library/react'
import { notifyBrimoCoreEvent, useBrimoCoreStore } from '@/voice/tutor/useBrimoCoreStore'
import { useBrimoTurnHandoff } from './useBrimoTurnHandoff'

type Inputs = Parameters<typeof useBrimoTurnHandoff>[0]

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms))
const characterIsReady = () => act(() => notifyBrimoCoreEvent('speakingReady'))

function tutorTalks(more: Partial<Inputs> = {}) {
  const settled = { conversationSettled: true, isListening: false, ...more }
  const view = renderHook((inputs: Inputs) => useBrimoTurnHandoff(inputs), { initialProps: settled })
  return {
    // Changes the same object each time, so earlier inputs stay in force: after `isListening:
    // true`, a later `isPaused: true` still comes with listening.
    change: (changes: Partial<Inputs>) => view.rerender(Object.assign(settled, changes)),
    face: () => {
      const { coreVisible, pillsVisible, pillsActive } = view.result.current
      // Must come first, because the talking pills would otherwise count as shrinking: the
      // character is hidden in both cases.
      if (pillsActive) return 'talking pills'
      return coreVisible ? (pillsVisible ? 'both' : 'character') : 'shrinking pills'
    },
  }
}

it('shows the character on the learner’s turn, and the pills again when it is ready to speak', () => {
  const turn = tutorTalks()
  expect(useBrimoCoreStore.getState()).toMatchObject({ speaking: true, listening: false })
  turn.change({ isListening: true })
  expect(turn.face()).toBe('shrinking pills')
  pass(100)
  expect(turn.face()).toBe('both')
  pass(700)
  expect(turn.face()).toBe('character')
  expect(useBrimoCoreStore.getState()).toMatchObject({ speaking: false, listening: true })

  turn.change({ isListening: false })
  expect(useBrimoCoreStore.getState()).toMatchObject({ speaking: true, listening: false })
  // No timer runs while the character stands alone, so even 5000 ms change nothing. It takes the
  // character's report to bring the pills back.
  pass(5000)
  expect(turn.face()).toBe('character')
  characterIsReady()
  pass(0)
  expect(turn.face()).toBe('talking pills')
})

it('replaces the pills earlier if the character is ready', () => {
  const turn = tutorTalks()
  turn.change({ isListening: true })
  pass(60)
  characterIsReady()
  // The early report does not restart the first timer: 60 + 40 = 100 ms complete the shrinking.
  // The next phase then lasts 0 ms instead of 700.
  pass(40)
  pass(0)
  expect(turn.face()).toBe('character')
})

it('shows the character completely before it becomes pills again, even if the learner’s turn is short', () => {
  const turn = tutorTalks()
  turn.change({ isListening: true })
  pass(50)
  turn.change({ isListening: false })
  // The end of the turn does not restart the timer either, so 50 + 50 ms complete the shrinking.
  pass(50)
  pass(700)
  expect(turn.face()).toBe('character')
  expect(useBrimoCoreStore.getState().speaking).toBe(true)
})

it('keeps the pills if the talk ends before the character is visible', () => {
  const turn = tutorTalks()
  turn.change({ isListening: true })
  turn.change({ isListening: false, isOver: true })
  pass(5000)
  expect(turn.face()).toBe('shrinking pills')
})

it('starts the waiting time again after a pause', () => {
  const turn = tutorTalks()
  turn.change({ isListening: true })
  pass(100)
  pass(600)
  turn.change({ isPaused: true })
  pass(5000)
  turn.change({ isPaused: false })
  // The 600 ms before the pause no longer count. The full 700 start again, so the character is
  // alone only after 600 + 100.
  pass(600)
  expect(turn.face()).toBe('both')
  pass(100)
  expect(turn.face()).toBe('character')
})

it('shows only the character while disabled, and the pills when enabled again', () => {
  const turn = tutorTalks({ enabled: false })
  expect(turn.face()).toBe('character')
  turn.change({ enabled: true })
  expect(turn.face()).toBe('talking pills')
})
