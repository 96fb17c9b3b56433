/*
 * Checks with fake timers that time in the background is not counted, and that a display mounted
 * late catches up and then follows the timer.
 */
import { act, renderHook } from '@testing-library/react'
import { AppState } from 'react-native'
import { useTimer, useTimerDisplay } from './useTimer'

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

const pass = (seconds: number) => act(() => jest.advanceTimersByTime(seconds * 1000))

it('does not count the seconds in the background', () => {
  const listen = jest.spyOn(AppState, 'addEventListener')
  const { result: timer } = renderHook(() => useTimer())
  // The hook subscribes when it mounts, so the first recorded call holds its handler, and the test
  // can change the app state by calling it.
  const changeAppState = listen.mock.calls[0]![1] as (state: string) => void

  timer.current.startTimer()
  // A second start must not add another interval, or three seconds would count as six.
  timer.current.startTimer()
  pass(3)
  changeAppState('background')
  pass(30)
  changeAppState('active')
  pass(2)
  expect(timer.current.getDuration()).toBe(5)
})

it('a display that is mounted later shows the current seconds, and then every new one', () => {
  const { result: timer } = renderHook(() => useTimer())
  timer.current.startTimer()
  pass(12)
  const { result: seconds } = renderHook(() => useTimerDisplay(timer))
  expect(seconds.current).toBe(12)
  pass(1)
  expect(seconds.current).toBe(13)
  act(() => timer.current.resetTimer())
  expect(seconds.current).toBe(0)
})
