import { act, renderHook } from '@testing-library/react'
import { getObjectiveResults } from '@/core/api/plan'
import { queryClient } from '@/core/queryCache'
import type { ObjectiveResults } from '@/core/records/plan'
import { preloadObjectiveResults, useObjectiveResults } from './objectiveResults'

jest.mock('@/core/api/plan')
const request = jest.mocked(getObjectiveResults)
const down = new Error('down')

beforeEach(() => {
  jest.useFakeTimers()
  jest.spyOn(console, 'error').mockImplementation()
  request.mockReset()
  queryClient.clear()
})

it.each([
  { case: 'words that come late', answers: [0, 0, 0, 5], requests: 4 },
  { case: 'words that never come, but not for ever', answers: [0], requests: 6 },
  { case: 'what an outage has held back', answers: [down, down, down, 2], requests: 4 },
])('asks for $case', async ({ answers, requests }) => {
  let index = 0
  request.mockImplementation(async () => {
    const answer = answers[Math.min(index++, answers.length - 1)]!
    if (answer instanceof Error) throw answer
    return { vocab: Array(answer).fill({ text: 'hola' }) } as ObjectiveResults
  })
  void preloadObjectiveResults(7)
  const shown = renderHook(() => useObjectiveResults(7).data).result
  await act(() => jest.advanceTimersByTimeAsync(60_000))
  expect(shown.current?.vocab).toHaveLength(answers.at(-1) as number)
  expect(request).toHaveBeenCalledTimes(requests)
})
