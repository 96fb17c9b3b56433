/*
 * Checks with fake timers what the hook returns before and after its delay. The second case passes
 * `first: undefined` explicitly, which must not fall back to the value.
 */
import { act, renderHook } from '@testing-library/react'
import { useDelayedValue } from './useDelayedValue'

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

it.each([
  ['the first value by default', undefined, 'speaking'],
  ['`first`, even if it is undefined', { first: undefined }, undefined],
])('returns %s until the delay has passed', (_, options, before) => {
  const { result } = renderHook(() => useDelayedValue<string | undefined>('speaking', 100, options))
  expect(result.current).toBe(before)
  act(() => jest.advanceTimersByTime(100))
  expect(result.current).toBe('speaking')
})
