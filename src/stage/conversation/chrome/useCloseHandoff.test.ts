/*
 * Follows `useCloseHandoff` through its three ways of closing: no move, a descent from the header,
 * and a slide of the body. Fake timers step through the animations, and the calls of `done` show
 * when the hook reports the end and whether the character moved.
 */
import { act, renderHook } from '@testing-library/react'
import { makeMutable } from 'react-native-reanimated'
import { type CloseOptions, useCloseHandoff } from './useCloseHandoff'

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

const pass = (ms: number) => act(async () => jest.advanceTimersByTime(ms))

/**
 * Leaving out `bodyOffsetY` is how a stage says that it cannot move the character to the home.
 */
function open(hasWayHome = true) {
  const bodyOffsetY = hasWayHome ? makeMutable(0) : undefined
  const done = jest.fn()
  const { result, rerender } = renderHook(({ active }) => useCloseHandoff({ active, coverScale: 0.5, bodyOffsetY }), {
    initialProps: { active: true },
  })
  const close = (isInHeader: boolean, options?: CloseOptions) =>
    act(() => result.current.start({ isInHeader, done, ...options }))
  return { result, rerender, done, close, bodyOffsetY }
}

it('does not move the character if the stage cannot move it to the home', async () => {
  const { done, close } = open(false)
  close(false)
  expect(done.mock.calls).toEqual([[{ hasMoved: false }]])
  await pass(5000)
  expect(done).toHaveBeenCalledTimes(1)
})

it('moves the character down from the header, then reports it', async () => {
  const { result, done, close } = open()
  close(true)
  expect(result.current).toMatchObject({ closing: true, face: 'coreFromHeader' })
  await pass(2000)
  // Time alone does not finish a descent. The hook waits for `onDescended`, then for a pause of 50
  // ms, which the 200 ms below cover.
  expect(done).not.toHaveBeenCalled()
  act(() => result.current.onDescended())
  await pass(200)
  expect(done.mock.calls).toEqual([[{ hasMoved: true }]])
})

it('shows the character for a moment, then moves the pills to the home', async () => {
  const { result, rerender, done, close, bodyOffsetY } = open()
  // The character settles for 400 ms: after 300 ms it is still shown, after 500 ms the pills have
  // replaced it.
  close(false, { settleLiveCoreFirst: true })
  await pass(300)
  expect(result.current.face).toBe('core')
  await pass(200)
  expect(result.current.face).toBe('pills')
  await pass(5000)
  expect(done.mock.calls).toEqual([[{ hasMoved: true }]])
  expect(bodyOffsetY?.get()).toBe(1)

  // Becoming inactive resets the face and the offset, so that the next conversation starts in the
  // middle of the stage.
  rerender({ active: false })
  await pass(50)
  expect(result.current).toMatchObject({ closing: false, face: 'none' })
  expect(bodyOffsetY?.get()).toBe(0)
})
