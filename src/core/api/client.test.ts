/*
 * Checks how the request layer behaves when the server fails, refuses a session or answers with
 * something unexpected. A typical test plans a fault with `failNext`, starts recording with
 * `watchRequests`, makes a call and compares the outcome with the requests that were sent. Some
 * tests sign in a learner themselves, while others use the session that is already there.
 */
import { z } from 'zod'
import { getToken, supabase } from '../backend'
import { failNext, signInLearner, startSandbox, watchRequests } from '../testing/sandbox'
import { ApiError, safeDelete, safeGet, safePost } from './client'
import { checkStreak, getStats, getUser, getUserLanguages } from './user'

startSandbox()

beforeEach(() => {
  jest.spyOn(console, 'warn').mockImplementation()
  jest.spyOn(console, 'error').mockImplementation()
})
// This also puts back the real `fetch`, which two tests replace. Without it, later tests would
// still get the mocked answer.
afterEach(() => jest.restoreAllMocks())

it('repeats a request while the server is unavailable', async () => {
  await signInLearner()
  // Two faults use up both retries, so the third and last attempt succeeds.
  await failNext('/user/streak', { status: 503, times: 2 })
  const requests = watchRequests()
  expect(await checkStreak()).toMatchObject({ streak: 0 })

  const [first = 0, second = 0, third = 0, ...more] = requests.map(({ at }) => at)
  expect(more).toEqual([])
  // The waits are 200 × 2⁰ = 200 ms and 200 × 2¹ = 400 ms. The bounds are 1 ms lower to allow for
  // rounding.
  expect(second - first).toBeGreaterThanOrEqual(199)
  expect(third - second).toBeGreaterThanOrEqual(399)
})

it('gives up after three requests', async () => {
  // Nine faults are more than the three attempts that a call gets, so it cannot succeed by waiting
  // longer.
  await failNext('/roleplays/suggestions', { status: 503, times: 9 })
  const requests = watchRequests()
  const result = await safePost('/roleplays/suggestions', z.unknown())
  expect(result).toMatchObject({ ok: false, data: null, error: { message: 'Fault 503', status: 503 } })
  expect(requests).toHaveLength(3)
})

it('returns the server’s error at once if another request would not help', async () => {
  // Status 500 is not in `retryOnStatusCodes`, so two calls make exactly two requests.
  await failNext('/user/stats', { status: 500 })
  await failNext('/user/streak', { status: 500 })
  const requests = watchRequests()
  await expect(getStats()).rejects.toMatchObject({ message: 'Fault 500', status: 500 })
  await expect(checkStreak()).rejects.toThrow('Fault 500')
  expect(requests).toHaveLength(2)
})

it('rejects responses that do not match the schema', async () => {
  // The server sends the streak as a number, so asking for a string makes the check fail. The 422
  // is set by `safeApiOperation`, not by the server.
  expect((await safeGet('/user/streak', z.object({ streak: z.string() }))).error).toMatchObject({
    message: 'Response validation failed',
    status: 422,
    details: [{ path: 'streak' }],
  })
  await failNext('/user', { broken: true })
  await expect(getUser()).rejects.toThrow('Response validation failed')
})

it('rejects the sign-in page of a Wi-Fi, even if no data is expected', async () => {
  // The mocked response has status 200, and `safeDelete` checks no schema. Only the test for a
  // leading "<" in `send` can notice that the answer is wrong.
  jest.spyOn(globalThis, 'fetch').mockResolvedValue(new Response('<html>Sign in</html>'))
  expect(await safeDelete('/user')).toMatchObject({ ok: false, error: new ApiError('Somebody else has answered') })
})

it('returns an error without a status if there is no response', async () => {
  jest.spyOn(globalThis, 'fetch').mockRejectedValue(new TypeError('fetch failed'))
  expect((await safeGet('/user', z.unknown())).error).toEqual(new ApiError('fetch failed'))
  // The retry loop in the client does not repeat a `TypeError`, since it is no `ApiError`. The
  // second call is therefore made inside `fetchAsLearner`.
  expect(fetch).toHaveBeenCalledTimes(2) // a request that changes nothing is sent once more
})

it('sends the newest token with each request', async () => {
  const { data: before } = await supabase.auth.getSession()
  await new Promise((resolve) => setTimeout(resolve, 1000)) // two tokens created in the same second are equal
  const { data: after } = await supabase.auth.refreshSession()
  expect(after.session?.access_token).not.toBe(before.session?.access_token)

  const requests = watchRequests()
  await getUser()
  // The array must match in length too, so exactly one request is sent, and it carries the token
  // from the refresh.
  expect(requests).toMatchObject([{ authorization: `Bearer ${after.session?.access_token}` }])
})

it('renews a session that the server refuses, and repeats the requests', async () => {
  const learner = await signInLearner()
  await failNext('/user/streak', { status: 401 })
  await failNext('user_languages', { status: 401 })
  const requests = watchRequests()
  const answers = await Promise.all([checkStreak(), getUserLanguages(learner)])
  expect(answers).toMatchObject([{ streak: 0 }, [{ language: 'Spanish' }]])
  // `RETRY` does not list 401, so it is not the retry loop that repeats these requests. They
  // succeed because the session is renewed first.
  expect(requests.map(({ call }) => call)).toContain('POST /backend/auth/v1/token')
  expect(await getToken()).not.toBeNull()
})

it('signs out only once when several requests are refused', async () => {
  // Each path is refused twice: at first, and again when the request is repeated after the
  // renewal. That is when the session is given up.
  await failNext('/user', { status: 401, times: 2 })
  await failNext('/user/stats', { status: 401, times: 2 })
  const requests = watchRequests()
  const results = await Promise.all([safeGet('/user', z.unknown()), safeGet('/user/stats', z.unknown())])
  expect(results.map(({ error }) => error?.status)).toEqual([401, 401])
  expect(requests.filter(({ call }) => call === 'POST /backend/auth/v1/logout')).toHaveLength(1)

  // The recorder keeps adding to this same array, so it is emptied in place rather than replaced.
  requests.length = 0
  await safeGet('/app-status', z.unknown())
  expect(requests).toMatchObject([{ authorization: null }])
})

it('keeps the next learner signed in when an old request of the previous one is refused', async () => {
  await signInLearner()
  // The delay holds back the refusal until the second learner has signed in. A sign-out that
  // ignored whose token was refused would then end the wrong session.
  await failNext('/user', { status: 401, delay: 300 })
  const late = safeGet('/user', z.unknown())
  await signInLearner()
  expect((await late).error?.status).toBe(401)
  expect(await getToken()).not.toBeNull()
})

it('signs out a learner whose session was ended on another device', async () => {
  await signInLearner()
  const headers = { Authorization: `Bearer ${await getToken()}` }
  // This request bypasses the Supabase client, so the app still holds its token and learns of the
  // ended session only from the next 401.
  await fetch(`${location.origin}/backend/auth/v1/logout`, { method: 'POST', headers })
  await expect(getUser()).rejects.toMatchObject({ status: 401 })
  expect(await getToken()).toBeNull()
})
