/*
 * Checks the two module-level states behind the first plan: the latch that wakes waiting callers,
 * and the pre-warm that generates the plan. The first two tests drive the latch with fake timers,
 * so no real time passes. The last one settles mocked requests by hand, to check which generation
 * may still report its plan.
 */
import { generatePlanOnboarding } from '../api/plan'
import type { OnboardingPlan } from '../records/plan'
import {
  awaitOnboardingPlan,
  getOnboardingPlanPrewarmPromise,
  giveUpOnboardingPlan,
  resetOnboardingPlanPrewarm,
  resetOnboardingPlanReady,
  setOnboardingPlanReady,
  startOnboardingPlanPrewarm,
} from './planPrewarm'

jest.mock('../api/plan', () => ({ generatePlanOnboarding: jest.fn() }))

const plan = (title: string) => ({ draft_chapters: [title] }) as unknown as OnboardingPlan
const request = { language: 'Spanish', goal: 'travel', level: 1, nativeLanguage: 'English' } as const

// Both states outlive a test, so a plan or a pre-warm left by one test would change the next.
beforeEach(() => {
  resetOnboardingPlanReady()
  resetOnboardingPlanPrewarm()
})

it('returns the plan to all callers, and null after a reset or a timeout', async () => {
  jest.useFakeTimers()
  const waiting = [awaitOnboardingPlan(1000), awaitOnboardingPlan(1000)]
  setOnboardingPlanReady(plan('Café'))
  expect(await Promise.all(waiting)).toEqual([plan('Café'), plan('Café')])
  expect(await awaitOnboardingPlan(1000)).toEqual(plan('Café'))

  resetOnboardingPlanReady()
  // This call waits because the reset above has made the plan unknown again. The next reset wakes
  // it with null, yet leaves the latch open, so the call after it runs into its timeout.
  const reset = awaitOnboardingPlan(1000)
  resetOnboardingPlanReady()
  expect(await reset).toBeNull()

  const late = awaitOnboardingPlan(1000)
  jest.advanceTimersByTime(1000)
  expect(await late).toBeNull()

  giveUpOnboardingPlan()
  expect(await awaitOnboardingPlan(1000)).toBeNull() // at once, because the fake clock does not advance
  jest.useRealTimers()
})

it('starts the timeout again when the learner returns to the app', async () => {
  jest.useFakeTimers()
  const setVisibility = (state: DocumentVisibilityState) => {
    jest.spyOn(document, 'visibilityState', 'get').mockReturnValue(state)
    document.dispatchEvent(new Event('visibilitychange'))
  }
  const waiting = awaitOnboardingPlan(1000)
  // 900 ms before hiding and 900 ms after returning exceed the limit of 1000. A timer that merely
  // paused would have only 100 ms left on return, and the result would be null.
  jest.advanceTimersByTime(900)
  setVisibility('hidden')
  jest.advanceTimersByTime(100_000)
  setVisibility('visible')
  jest.advanceTimersByTime(900)
  setOnboardingPlanReady(plan('Café'))
  expect(await waiting).toEqual(plan('Café'))
  expect(jest.getTimerCount()).toBe(0)
  jest.useRealTimers()
})

it('ignores the plan of a reset pre-warm, and can start again after a failure', async () => {
  const answers: PromiseWithResolvers<OnboardingPlan>[] = []
  jest.mocked(generatePlanOnboarding).mockImplementation(() => {
    const answer = Promise.withResolvers<OnboardingPlan>()
    answers.push(answer)
    return answer.promise
  })
  const ready: string[] = []
  const start = (name: string) => startOnboardingPlanPrewarm(request, () => ready.push(name))

  expect(start('first')).toBe(true)
  expect(start('while one is held')).toBe(false)
  // Taken before the reset, because the getter returns null after it.
  const first = getOnboardingPlanPrewarmPromise()
  resetOnboardingPlanPrewarm()
  expect(start('second')).toBe(true)

  answers[0]?.resolve(plan('first'))
  expect(await first).toEqual(plan('first')) // callers that already have the promise still get the plan
  expect(ready).toEqual([])

  // A failure resolves this promise to null instead of rejecting it, and frees the slot for a
  // third start.
  const second = getOnboardingPlanPrewarmPromise()
  jest.spyOn(console, 'error').mockImplementation()
  answers[1]?.reject(new Error('offline'))
  expect(await second).toBeNull()
  expect(start('third')).toBe(true)
})
