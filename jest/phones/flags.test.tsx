/*
 * Tests how `checkUserStatus` gets feature flags from PostHog for a learner in the sandbox. Both
 * tests replace the client's `fetch` before they start the analytics, so that no request gets past
 * them, and the spies are restored after each test.
 */
import PostHog from 'posthog-react-native'
import { checkUserStatus } from '@/core/account/checkUserStatus'
import { useExperimentStore } from '@/core/stores/useExperimentStore'
import { signInLearner, startSandbox } from '@/core/testing/sandbox'
import { analytics } from '@/platform/services/analytics'

startSandbox()
afterEach(() => jest.restoreAllMocks())

it('gets the feature flags with a single request, which contains the learner’s ID', async () => {
  const flagsRequested = jest.fn()
  const neverAnswered = new Promise<never>(() => {})
  jest.spyOn(PostHog.prototype, 'fetch').mockImplementation((url, { body }) => {
    // Other requests stay pending: they neither succeed nor cause errors that could disturb the
    // test.
    if (!url.includes('/flags/?')) return neverAnswered
    flagsRequested(JSON.parse(String(body)).distinct_id)
    // Only the first request for flags is answered, so an app that relied on a second one would
    // not get `control`.
    if (flagsRequested.mock.calls.length > 1) return neverAnswered
    return Promise.resolve(Response.json({ flags: { v5: { key: 'v5', enabled: true, variant: 'control' } } }))
  })
  const learner = await signInLearner()
  analytics.start('key', 'https://flags.test')
  await checkUserStatus()
  // The first request must already carry the learner's ID. An anonymous request followed by a
  // correct one fails here.
  expect(flagsRequested.mock.calls[0]).toEqual([learner])
  expect(useExperimentStore.getState().v5).toBe('control')
})

it('does not wait for feature flags that are blocked', async () => {
  const warn = jest.spyOn(console, 'warn').mockImplementation()
  jest.spyOn(PostHog.prototype, 'fetch').mockRejectedValue(new TypeError('Failed to fetch'))
  await signInLearner()
  analytics.start('key', 'https://flags.test')
  await checkUserStatus()
  // If the client repeated the request, the app would report that there was no answer in time.
  expect(warn).toHaveBeenCalledWith(expect.any(String), new Error('The flag service gave no answer'))
})
