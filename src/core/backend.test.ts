/*
 * Checks how API calls and the learner's session behave when the backend restarts, is silent,
 * refuses a renewal or can't be reached. Some tests talk to the sandbox backend, where `failNext`
 * injects a fault and `watchRequests` records what was sent. Others replace `fetch` and run on
 * fake time, so that long timeouts pass at once. The tests share one Supabase client and its
 * storage, so signing in replaces the learner for the calls that follow.
 */
import { z } from 'zod'
import { storage } from '@/platform/runtime/storage'
import { ensureAnonSession } from './account/anonymousSession'
import {
  getNotificationSettings,
  savePushToken,
  scheduleNotifications,
  updateNotificationSettings,
} from './api/notifications'
import { generatePlan } from './api/plan'
import { getUserTopics } from './api/topics'
import { getPracticedDays, getUser, getUserLanguages, updateUserActiveLanguageLevel } from './api/user'
import {
  addUserVocabWithSelect,
  generateVocabPractice,
  getCumulativeWeeklyVocabUsage,
  getUserVocab,
  removeUserVocab,
  updateUserVocab,
} from './api/vocabulary'
import { answerOf, endSession, getToken, supabase, tokenUpdateManager } from './backend'
import { NO_ANSWER } from './fetchInTime'
import { control, failNext, signInLearner, startSandbox, watchRequests } from './testing/sandbox'

startSandbox()
// Undoes the spies on `fetch`, `Date.now` and `console.error` also after a failed test, so that
// the next test reaches the sandbox again.
afterEach(() => jest.restoreAllMocks())

const manzana = { text: 'la manzana', type: 'word', translation: 'apple', romanization: null, tags: ['food'] } as const

it('saves words that only their learner can read and delete', async () => {
  const ana = await signInLearner()
  const row = { ...manzana, tags: ['food'], user_id: ana, language: 'Spanish' }
  const [saved] = await addUserVocabWithSelect([row])
  if (!saved) throw new Error('Nothing saved')
  await updateUserVocab([saved.id], { mastered: true })
  expect(await getUserVocab('Spanish')).toMatchObject([{ ...manzana, id: saved.id, mastered: true }])
  expect((await getCumulativeWeeklyVocabUsage(ana, 'Spanish')).at(-1)).toMatchObject({ cumulative_vocab_count: 1 })

  await signInLearner()
  // Deleting another learner's word doesn't throw: row-level security hides the row, so the query
  // matches nothing. Inserting a row for another learner does throw, as the last step shows.
  await removeUserVocab([saved.id])
  expect(await getUserVocab('Spanish')).toEqual([])
  expect(await getCumulativeWeeklyVocabUsage(ana, 'Spanish')).not.toContainEqual(
    expect.objectContaining({ cumulative_vocab_count: 1 }),
  )
  await expect(addUserVocabWithSelect([row])).rejects.toThrow('row-level security')
})

it('changes the level of the active language', async () => {
  const learner = await signInLearner()
  await updateUserActiveLanguageLevel(5, learner, 'Spanish')
  // `match` finds no active row for French, so nothing changes and no error is thrown. Level 5
  // from the call before must remain.
  await updateUserActiveLanguageLevel(1, learner, 'French') // the learner has changed the language since
  expect(await getUserLanguages(learner)).toMatchObject([{ language: 'Spanish', level: 5, is_active: true }])
  expect(await getPracticedDays(learner)).toEqual([])
})

it('stores reminder settings and push tokens only once', async () => {
  const learner = await signInLearner()
  await updateNotificationSettings(learner, 'practice_reminder', { enabled: true, smart_scheduling: true })
  // Leaves out `smart_scheduling`, which must keep its value from the first call. The check below
  // also fails if a second row appears, because `toMatchObject` compares the lengths of arrays.
  await updateNotificationSettings(learner, 'practice_reminder', { enabled: false, preferred_time: '17:00' })
  await scheduleNotifications()
  expect(await getNotificationSettings(learner)).toMatchObject([
    { type: 'practice_reminder', enabled: false, smart_scheduling: true, preferred_time: '17:00' },
  ])

  // If the server does not return its time, the device's time is saved.
  await failNext('get_current_timestamp', { status: 500 })
  await savePushToken(learner, 'phone')
  await savePushToken(learner, 'phone')
  const tokens = await answerOf(
    supabase.from('user_push_tokens').select('last_seen'),
    z.array(z.object({ last_seen: z.string() })),
  )
  expect(tokens).toHaveLength(1)
  expect(Date.now() - new Date(tokens[0]?.last_seen ?? '').getTime()).toBeLessThan(10_000)
})

it('repeats a request while the backend restarts, but not after other errors', async () => {
  await failNext('user_languages', { status: 520 })
  const requests = watchRequests()
  await getUserLanguages((await supabase.auth.getUser()).data.user?.id ?? '')
  // The first request gets status 520. `fetchThroughOutage` pauses for 1 s and sends the second,
  // which succeeds.
  expect(requests.filter(({ call }) => call.endsWith('user_languages'))).toHaveLength(2)

  await failNext('user_languages', { status: 503 })
  // The fault hits one request only, so a repeat would hide it. The rejection shows that status
  // 503 is passed on at once.
  await expect(getUserLanguages('')).rejects.toThrow('Fault 503')
})

describe('when the server does not respond in time', () => {
  /** Returns after how many seconds a call settles. `answers`: how many seconds the server needs for each attempt. */
  async function secondsOf(call: () => PromiseLike<unknown>, ...answers: number[]) {
    jest.useFakeTimers()
    jest.spyOn(console, 'error').mockImplementation()
    // Each attempt takes the next number from `answers`; when none is left, the response comes
    // after 0 s.
    jest.spyOn(globalThis, 'fetch').mockImplementation((_, init) => {
      const answer = Promise.withResolvers<Response>()
      setTimeout(() => answer.resolve(Response.json({})), (answers.shift() ?? 0) * 1000)
      // A real `fetch` rejects when its signal is aborted. Without this line, an aborted attempt
      // would stay pending.
      init?.signal?.addEventListener('abort', () => answer.reject(init.signal?.reason))
      return answer.promise
    })
    const start = Date.now()
    // Stays NaN if the call hasn't settled when the simulated time ends, which no expected number
    // equals.
    let seconds = Number.NaN
    const settle = () => {
      seconds = Math.round((Date.now() - start) / 1000)
    }
    // Only the time counts, so a rejection is measured like a success.
    call().then(settle, settle)
    await jest.advanceTimersByTimeAsync(200_000)
    jest.useRealTimers()
    return seconds
  }
  // 999 s is beyond the 200 s that `secondsOf` simulates. Spreading the array into the call copies
  // it, so `shift` doesn't empty it for the next case.
  const never = [999, 999, 999]

  it.each<[what: string, call: () => PromiseLike<unknown>, answers: number[], seconds: number]>([
    ['sends a request that only reads again after 5 s', () => getUser(), [999, 1], 6],
    ['then waits for another 15 s', () => getUser(), never, 20],
    ['checks whether a request for a plan has arrived', () => generatePlan('Spanish'), [999, 1], 16],
    ['waits longer for a language model', () => generateVocabPractice([]), never, 90],
  ])('%s', async (_, call, answers, seconds) => {
    // For example, `getUser` gives up its first attempt after 5 s and gets the second response 1 s
    // later: 6. `generatePlan` gives up after 15 s, then `requestPlan` looks for the plan, which
    // takes 1 s: 16.
    expect(await secondsOf(call, ...answers)).toBe(seconds)
  })

  it('rejects a request whose response breaks off', async () => {
    jest.useFakeTimers()
    jest.spyOn(globalThis, 'fetch').mockImplementation(async (_, init) => {
      const neverEnds = (body: ReadableStreamDefaultController) =>
        init?.signal?.addEventListener('abort', () => body.error(init.signal?.reason))
      // The headers arrive at once but the body never ends, so the time limit must also cover
      // reading the body.
      return new Response(new ReadableStream({ start: neverEnds }))
    })
    // Handles the rejection before time advances; otherwise it would be reported as unhandled.
    const user = getUser().catch((error) => error.message)
    await jest.advanceTimersByTimeAsync(20_000)
    jest.useRealTimers()
    expect(await user).toBe(NO_ANSWER)
  })

  it('signs out anyway', async () => {
    await signInLearner()
    // Takes no time because `endSession` deletes the stored session first and doesn't wait for the
    // server's response to the logout.
    expect(await secondsOf(endSession, ...never)).toBe(0)
    expect(await getToken()).toBeNull()
  })
})

describe('with an expired session', () => {
  beforeEach(async () => {
    await signInLearner()
    const [key = ''] = (await storage.getAllKeys()).filter((name) => name.endsWith('-auth-token'))
    const session = JSON.parse((await storage.getItem(key)) ?? '')
    // Makes the client see an expired session. The refresh token stays as it was, so a renewal can
    // still succeed.
    await storage.setItem(key, JSON.stringify({ ...session, access_token: 'expired', expires_at: 1 }))
    jest.spyOn(console, 'error').mockImplementation()
  })
  afterEach(() => jest.useRealTimers())

  it.each([
    ['request', getUser],
    ['start of the onboarding', ensureAnonSession],
  ])('requests fail soon without a connection, and the first %s after its return works', async (_, work) => {
    jest.useFakeTimers()
    const network = jest.spyOn(globalThis, 'fetch').mockRejectedValue(new TypeError('Failed to fetch'))
    const change = () => updateUserVocab([1], { mastered: true }).catch(() => 'failed')
    const firstChange = change()
    // After `MAX_RENEWAL_WAIT_MS`, `getSession` stops waiting and returns the expired session,
    // with which the request fails at once.
    await jest.advanceTimersByTimeAsync(5000)
    expect(await firstChange).toBe('failed')
    // 5 s and 21 s make 26 s, just over the 25 s after which a renewal fails. The next call must
    // then start a new renewal instead of getting the remembered error.
    await jest.advanceTimersByTimeAsync(21_000) // the renewal gives up

    network.mockRestore()
    jest.useRealTimers()
    await work()
    expect(await getToken()).not.toBe('expired')
  })

  it('renews it only once if the clock is an hour fast', async () => {
    // Keeps the original function, because a mock that called `Date.now` would call itself
    // endlessly.
    const { now } = Date
    jest.spyOn(Date, 'now').mockImplementation(() => now() + 3_600_000)
    const requests = watchRequests()
    await getUser()
    await getUser()
    // Works because `adaptAuthResponse` removes `expires_at`, so the client calculates the expiry
    // with the same fast clock that it compares it with.
    expect(requests.filter(({ call }) => call.endsWith('token'))).toHaveLength(1)
  })

  it('stays signed in if there are too many requests', async () => {
    // `adaptAuthResponse` turns 429 into 503, which the client treats as temporary, so it doesn't
    // sign out.
    await failNext('/auth/v1/token', { status: 429 })
    expect(await getUser()).toBeTruthy()
  })

  const refusal = JSON.stringify({ error_code: 'refresh_token_not_found' })
  // Statuses 429 and 409 keep the session whatever the body says. For other errors, `isFinal`
  // looks for a code in the JSON: the HTML pages and the gateway's message have none, the refusal
  // with status 400 has one.
  it.each([
    ['keeps', 'too many requests', 429, refusal],
    ['keeps', 'too many renewals at the same time', 409, '{"error_code":"conflict"}'],
    ['keeps', 'a firewall’s page', 403, '<h1>Forbidden</h1>'],
    ['keeps', 'a gateway’s error', 404, '{"message":"no Route matched"}'],
    ['keeps', 'the sign-in page of a Wi-Fi', 511, '<h1>Welcome</h1>'],
    ['loses', 'the auth server’s refusal', 400, refusal],
  ])('%s the session after %s', async (effect, _, status, body) => {
    jest.useFakeTimers()
    // Creates a new response for each attempt, because a body can be read only once.
    jest.spyOn(globalThis, 'fetch').mockImplementation(async () => new Response(body, { status }))
    const renewal = supabase.auth.getSession()
    await jest.advanceTimersByTimeAsync(60_000)
    expect((await renewal).error).toBeTruthy()
    // Not awaited yet: `getToken` may wait for a timer, which only moves when the next line
    // advances the time.
    const token = getToken()
    await jest.advanceTimersByTimeAsync(60_000)
    expect(await token).toBe(effect === 'keeps' ? 'expired' : null)
  })
})

it('passes a renewed token to all listeners, even if one throws', async () => {
  jest.spyOn(console, 'error').mockImplementation()
  const heard: string[] = []
  tokenUpdateManager.subscribe((token) => heard.push(`first ${token}`))
  tokenUpdateManager.subscribe(() => {
    throw new Error('closed')
  })
  const leave = tokenUpdateManager.subscribe((token) => heard.push(`third ${token}`))
  tokenUpdateManager.notify('one')
  leave()
  tokenUpdateManager.notify('two')
  // The second listener throws both times, yet "one" still reaches the third. After `leave`, "two"
  // reaches only the first.
  expect(heard).toEqual(['first one', 'third one', 'first two'])
  expect(console.error).toHaveBeenCalledTimes(2)
})

it('also ends the session on the server', async () => {
  const { session } = await control('/learners', {})
  await supabase.auth.setSession(session)
  // Starts watching after `setSession`, so that only requests of the sign-out are recorded.
  const requests = watchRequests()
  await endSession()
  expect(await getToken()).toBeNull()
  // Exactly one request: `endSession` reads the token before it deletes the session, and the
  // client's own `signOut` then finds none to end.
  expect(requests).toMatchObject([
    { call: 'POST /backend/auth/v1/logout', authorization: `Bearer ${session.access_token}` },
  ])
})

it('signs out if the stored session has been deleted', async () => {
  await signInLearner()
  const events: string[] = []
  const { data } = supabase.auth.onAuthStateChange((event) => void events.push(event))
  await Promise.all((await storage.getAllKeys()).map(storage.removeItem))
  jest.spyOn(console, 'error').mockImplementation()
  // Other tests run at the same time and simulate errors of most paths, also for requests without a session.
  await expect(getUserTopics('Spanish')).rejects.toThrow()
  // Status 401 makes `fetchAsLearner` call `renewSession`, whose missing-session error leads to
  // `endSession`. The client may also report other events, such as the initial session.
  expect(events).toContain('SIGNED_OUT')
  data.subscription.unsubscribe()
})

it('has no token without a session', async () => {
  await supabase.auth.signOut()
  expect(await getToken()).toBeNull()
})
