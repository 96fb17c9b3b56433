import { getObjectiveResults } from '@/core/api/plan'
import type { ObjectiveResults } from '@/core/records/plan'
import { clearObjectiveResults, getPreloadedObjectiveResults, preloadObjectiveResults } from './objectiveResults'

jest.mock('@/core/api/plan')
const request = jest.mocked(getObjectiveResults)

const ALL_TRIES_MS = 21_100
const word = { text: 'hola', type: 'word', translation: 'hello', romanization: null, tags: null } as const
const results = (title: string, ...vocab: ObjectiveResults['vocab']) => ({ title, vocab }) as ObjectiveResults

beforeEach(() => {
  jest.useFakeTimers()
  request.mockReset()
})
afterEach(() => clearObjectiveResults(0))

/** A try that is an error fails; the last one goes for all that follow. */
function answerWith(...tries: (ObjectiveResults | Error)[]) {
  let index = 0
  request.mockImplementation(async () => {
    const answer = tries[Math.min(index++, tries.length - 1)]!
    if (answer instanceof Error) throw answer
    return answer
  })
}

const down = new Error('down')

it.each([
  { tries: [results('1', word)], shown: '1', requests: 1 },
  { tries: [results('1'), down, results('3', word)], shown: '3', requests: 3 },
  { tries: [down, down, results('3'), down], shown: '3', requests: 6 },
])('waits for the words, but not for ever ($requests requests)', async ({ tries, shown, requests }) => {
  answerWith(...tries)
  const loading = preloadObjectiveResults(0)
  expect(preloadObjectiveResults(0)).toBe(loading)
  await jest.advanceTimersByTimeAsync(ALL_TRIES_MS)
  expect((await loading).title).toBe(shown)
  expect(request).toHaveBeenCalledTimes(requests)
})

it('forgets a failure, but not what was asked for after it', async () => {
  answerWith(down)
  const first = preloadObjectiveResults(0)
  const failure = first.catch((error) => error)
  await jest.advanceTimersByTimeAsync(1000)
  clearObjectiveResults(0)
  const second = preloadObjectiveResults(0)
  second.catch(() => {})
  await jest.advanceTimersByTimeAsync(ALL_TRIES_MS - 1000)
  expect(await failure).toBe(down)
  expect(getPreloadedObjectiveResults(0)).toBe(second)
  await jest.advanceTimersByTimeAsync(1000)
  expect(getPreloadedObjectiveResults(0)).toBeUndefined()
})
