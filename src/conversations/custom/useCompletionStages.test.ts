/*
 * Checks, to the millisecond, when the results move in if they are missing at the start.
 */
import { act, renderHook } from '@testing-library/react'
import { useCompletionStages } from './useCompletionStages'

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

it.each([
  ['that load during the congratulations appear after them', 1000, 4760],
  ['that load later appear at once', 10_000, 10_000],
  ['that never load are left out after the maximum time', Number.POSITIVE_INFINITY, 24_160],
])('results %s', (_, readyAt, comeInAt) => {
  const { result, rerender } = renderHook((ready: boolean) => useCompletionStages(ready), {
    initialProps: false,
  })
  const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms))
  // Stops at the latest one millisecond before the expected change, so that the stage before it
  // can be checked: at 1000, 9999 and 24,159 ms in the three cases.
  const arrived = Math.min(readyAt, comeInAt - 1)
  pass(arrived)
  if (readyAt < comeInAt) rerender(true)
  pass(comeInAt - 1 - arrived)
  expect(['splash', 'waiting']).toContain(result.current.stage)
  pass(1)
  // In the second case the results arrive exactly now, and their arrival itself causes the change.
  if (readyAt === comeInAt) rerender(true)
  expect(result.current.stage).toBe('leaving')
  pass(400)
  expect(result.current.stage).toBe('results')
})
