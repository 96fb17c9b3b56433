/*
 * Checks with fake timers how long toasts stay up: 5 seconds in one store, 3 in the classic one.
 */
import { useClassicToastStore } from './useClassicToastStore'
import { useToastStore } from './useToastStore'

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

it('shows a second toast for its full time', () => {
  const { showError, showInfo } = useToastStore.getState()
  showError('no.such.text')
  jest.advanceTimersByTime(4000)
  showInfo('second')
  // The first toast's 5000 ms end 1000 ms after the second appears. A timer left over from it
  // would hide the second one too early.
  jest.advanceTimersByTime(4999)
  expect(useToastStore.getState().toast).toEqual({ message: 'second', variant: 'info' })
  jest.advanceTimersByTime(1)
  expect(useToastStore.getState().toast).toBeNull()
})

it('hides a classic toast sooner', () => {
  useClassicToastStore.getState().showError('title')
  expect(useClassicToastStore.getState().toast).toEqual({ title: 'title', message: undefined, variant: 'error' })
  jest.advanceTimersByTime(3000)
  expect(useClassicToastStore.getState().toast).toBeNull()
})
