/*
 * Checks how getFirstPlan shares, replaces and drops the plan promise it remembers. The mocked
 * request hands out three promises in call order, so the test settles each generation by hand:
 * travel fails, work fails, then work succeeds.
 */
import { analytics } from '@/platform/services/analytics'
import { generatePlanOnboarding } from '../api/plan'
import type { OnboardingPlan } from '../records/plan'
import { getFirstPlan } from './firstPlan'

jest.mock('../api/plan', () => ({ generatePlanOnboarding: jest.fn() }))
jest.mock('../texts/languages', () => ({ loadDeviceLanguage: async () => 'English' }))

it('generates one plan for the same answers, and another one for other answers or after a failure', async () => {
  const responses = Array.from({ length: 3 }, () => Promise.withResolvers<OnboardingPlan>())
  const remaining = responses.values()
  jest.mocked(generatePlanOnboarding).mockImplementation(() => remaining.next().value!.promise)
  const travel = { language: 'Spanish', goal: 'travel', level: 1 } as const
  const work = { ...travel, goal: 'work' }

  const first = getFirstPlan(travel)
  expect(getFirstPlan({ ...travel })).toBe(first)
  // The spy starts after the travel call has already captured its started event, so the list at
  // the end holds only the two work generations.
  const capture = jest.spyOn(analytics, 'capture')
  const second = getFirstPlan(work, 'preview')
  responses[0]?.reject(new Error('offline')) // must not remove the second plan
  await expect(first).rejects.toThrow('offline')
  expect(getFirstPlan(work)).toBe(second)

  responses[1]?.reject(new Error('offline'))
  await expect(second).rejects.toThrow('offline')
  const plan = { draft_chapters: ['Café'] } as unknown as OnboardingPlan
  // The rejection handler in getFirstPlan was attached before the one above, so the remembered
  // plan is already cleared here and the same answers send a third request.
  const third = getFirstPlan(work, 'preview')
  responses[2]?.resolve(plan)
  expect(await third).toBe(plan)
  const event = expect.objectContaining({ goal: 'work', source: 'preview' })
  expect(capture.mock.calls).toEqual([
    ['user_onboarding_generate_plan_started', event],
    ['user_onboarding_generate_plan_started', event],
    ['user_onboarding_generate_plan_completed', event],
  ])
})
