/*
 * Checks when `settleObjective` and `refreshAfterLeftObjective` request the plan, and that they
 * stop once it contains the expected change. `servePlan` puts a fake `fetchPlan` into the plan
 * store, which records the time of each request and changes the plan from a chosen request on.
 * Fake timers drive both the waiting and the clock, so the recorded times are exact. The first
 * test also checks the streak and the cleared results.
 */
import { queryClient, queryKeys } from '@/core/queryCache'
import { type Plan, PlanStatus } from '@/core/records/plan'
import { usePlanStore } from '@/core/stores/usePlanStore'
import { useUserLanguagesStore } from '@/core/stores/useUserLanguagesStore'
import { useUserStreakStore } from '@/core/stores/useUserStreakStore'
import { refreshAfterLeftObjective, settleObjective } from './objectiveSideEffects'
import { createObjectiveDetails, type ObjectiveTalk } from './objectiveTalk'

// The results need a server, and this test is only about timing.
jest.mock('@/conversations/results/objectiveResults', () => ({ preloadObjectiveResults: async () => {} }))

const OBJECTIVE = 0 // ids can be 0

beforeEach(() => {
  jest.useFakeTimers()
  useUserLanguagesStore.setState({ userLanguages: [{ language: 'Spanish', level: 2, is_active: true, goal: '' }] })
})
afterEach(() => jest.useRealTimers())

const planWith = (objective: object) =>
  ({ active_chapter: { objectives: [{ id: OBJECTIVE, status: 'active', ...objective }] } }) as unknown as Plan

/** From request number `fromFetch` on, the plan contains `news`. Returns the times of all requests, in seconds. */
function servePlan(news: object, fromFetch: number) {
  // `Date.now()` follows the fake timers, so differences from this start are virtual time without
  // jitter.
  const start = Date.now()
  const fetches: number[] = []
  usePlanStore.setState({
    status: PlanStatus.READY,
    plan: planWith({}),
    fetchPlan: async () => {
      fetches.push((Date.now() - start) / 1000)
      if (fetches.length >= fromFetch) usePlanStore.setState({ plan: planWith(news) })
    },
  })
  return fetches
}

// The first request comes after the 5 seconds spent waiting for the tutor. The pauses after it are
// 0.8, 1.8, 3.5 and 6 seconds: 5, 5.8, 7.6, 11.1, 17.1. In the last row the active id stays 0, so
// the requests end after the fifth, and the promise still resolves.
it.each([
  ['at once', { id: 1 }, 1, [5]],
  ['a little later', { id: 1 }, 3, [5, 5.8, 7.6]],
  ['never', {}, 1, [5, 5.8, 7.6, 11.1, 17.1]],
])('requests the plan until it contains the next objective: %s', async (_, news, fromFetch, expected) => {
  const fetches = servePlan(news, fromFetch)
  const invalidate = jest.spyOn(queryClient, 'invalidateQueries')
  // The streak increases in the rows with `fromFetch` 1. The other row returns 7 as well, but
  // without an increase, so the talk must not get a `newStreak`.
  const completePractice = jest.fn(async () => ({ newStreak: 7, streakIncreased: fromFetch === 1 }))
  useUserStreakStore.setState({ completePractice })
  const talk: ObjectiveTalk = { ...createObjectiveDetails({ objectiveId: OBJECTIVE }), isOver: false }

  // The tutor never leaves, so this waits for the maximum time.
  const settled = settleObjective(talk, { duration: 60, spokenTurns: 3 })
  await jest.runAllTimersAsync()
  await settled
  expect(fetches).toEqual(expected)
  expect(completePractice).toHaveBeenCalledTimes(1)
  expect(invalidate).toHaveBeenCalledWith({ queryKey: queryKeys.objectiveResults(OBJECTIVE) })
  invalidate.mockRestore()
  expect(talk.newStreak).toBe(fromFetch === 1 ? 7 : undefined)
})

// Nothing waits for a tutor here, so the first request is at 0. The second one, 0.8 seconds later,
// finds the conversation, although the active objective is still the same.
it('requests the plan until it contains a conversation that the learner has left', async () => {
  const fetches = servePlan({ conversations: [{ id: 12 }] }, 2)
  void refreshAfterLeftObjective(OBJECTIVE)
  await jest.runAllTimersAsync()
  expect(fetches).toEqual([0, 0.8])
})
