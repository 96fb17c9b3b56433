/*
 * Checks how often the results are requested, and whether an error surfaces, while the server
 * answers with empty, failed or late results. The preload and the hook run together, as in the
 * app, on fake timers.
 */
import { act, renderHook } from '@testing-library/react'
import { ApiError } from '@/core/api/client'
import { getObjectiveResults } from '@/core/api/plan'
import { queryClient } from '@/core/queryCache'
import type { ObjectiveResults } from '@/core/records/plan'
import { preloadObjectiveResults, useObjectiveResults } from './objectiveResults'

jest.mock('@/core/api/plan')
const request = jest.mocked(getObjectiveResults)
const down = new Error('down')
/**
 * Status 404 selects the longer retry limit, while `down` has no status and gets the general one.
 */
const unknown = new ApiError('There are no results yet', { status: 404 })

beforeEach(() => {
  jest.useFakeTimers()
  jest.spyOn(console, 'error').mockImplementation()
  request.mockReset()
  queryClient.clear()
})

it.each([
  { case: 'words that are added later', answers: [0, 0, 0, 5], requests: 4 },
  { case: 'words that are never added, up to a limit', answers: [0], requests: 6 },
  { case: 'results that do not exist yet, without reporting an error', answers: [unknown, unknown, 2], requests: 3 },
  { case: 'results that the server needs long for', answers: [...Array(7).fill(unknown), 2], requests: 8, fails: true },
  { case: 'results after several failed requests', answers: [down, down, down, 2], requests: 4, fails: true },
])('repeats the request for $case', async ({ answers, requests, fails = false }) => {
  // Counts the requests. After the end of `answers`, the last answer repeats.
  let index = 0
  request.mockImplementation(async () => {
    const answer = answers[Math.min(index++, answers.length - 1)]!
    if (answer instanceof Error) throw answer
    return { vocab: Array(answer).fill({ text: 'hola' }) } as ObjectiveResults
  })
  // Not awaited, since retries wait for timers that only advance below. The hook joins this
  // request through the same query key.
  void preloadObjectiveResults(7)
  // Collected over all renders, because a later success clears `isError`.
  let hasFailed = false
  const shown = renderHook(() => {
    const { data, isError } = useObjectiveResults(7)
    hasFailed ||= isError
    return data
  }).result
  // Covers all pauses for missing words, which add up to 21.1 seconds.
  await act(() => jest.advanceTimersByTimeAsync(60_000))
  expect(shown.current?.vocab).toHaveLength(answers.at(-1) as number)
  expect(hasFailed).toBe(fails)
  expect(request).toHaveBeenCalledTimes(requests)
})
