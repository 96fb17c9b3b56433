import { z } from 'zod'
import {
  getNotificationSettings,
  savePushToken,
  scheduleNotifications,
  updateNotificationSettings,
} from './api/notifications'
import { getPracticedDays, getUserLanguages, updateUserActiveLanguageLevel } from './api/user'
import {
  addUserVocabWithSelect,
  getCumulativeWeeklyVocabUsage,
  getUserVocab,
  removeUserVocab,
  updateUserVocab,
} from './api/vocabulary'
import { answerOf, fetchInTime, getToken, supabase, tokenUpdateManager } from './backend'
import { failNext, signInLearner, startSandbox, watchRequests } from './testing/sandbox'

startSandbox()
afterEach(() => jest.restoreAllMocks())

const manzana = { text: 'la manzana', type: 'word', translation: 'apple', romanization: null, tags: ['food'] } as const

it('keeps the words of a learner, for this learner only', async () => {
  const ana = await signInLearner()
  const row = { ...manzana, tags: ['food'], user_id: ana, language: 'Spanish' }
  const [saved] = await addUserVocabWithSelect([row])
  if (!saved) throw new Error('Nothing saved')
  await updateUserVocab([saved.id], { mastered: true })
  expect(await getUserVocab('Spanish')).toMatchObject([{ ...manzana, id: saved.id, mastered: true }])
  expect((await getCumulativeWeeklyVocabUsage(ana, 'Spanish')).at(-1)).toMatchObject({ cumulative_vocab_count: 1 })

  await signInLearner()
  await removeUserVocab([saved.id])
  expect(await getUserVocab('Spanish')).toEqual([])
  expect(await getCumulativeWeeklyVocabUsage(ana, 'Spanish')).not.toContainEqual(
    expect.objectContaining({ cumulative_vocab_count: 1 }),
  )
  await expect(addUserVocabWithSelect([row])).rejects.toThrow('row-level security')
})

it('changes the level of the active language', async () => {
  const learner = await signInLearner()
  await updateUserActiveLanguageLevel(5, learner)
  expect(await getUserLanguages(learner)).toMatchObject([{ language: 'Spanish', level: 5, is_active: true }])
  expect(await getPracticedDays(learner)).toEqual([])
})

it('keeps one row of reminder settings and one of each device', async () => {
  const learner = await signInLearner()
  await updateNotificationSettings(learner, 'practice_reminder', { enabled: true, smart_scheduling: true })
  await updateNotificationSettings(learner, 'practice_reminder', { enabled: false, preferred_time: '17:00' })
  await scheduleNotifications()
  expect(await getNotificationSettings(learner)).toMatchObject([
    { type: 'practice_reminder', enabled: false, smart_scheduling: true, preferred_time: '17:00' },
  ])

  // Without the server's clock the device's own fills the time column.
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

it('waits for a backend that restarts, and for no other failure', async () => {
  await failNext('user_languages', { status: 520 })
  const requests = watchRequests()
  await getUserLanguages((await supabase.auth.getUser()).data.user?.id ?? '')
  expect(requests.filter(({ call }) => call.endsWith('user_languages'))).toHaveLength(2)

  await failNext('user_languages', { status: 503 })
  await expect(getUserLanguages('')).rejects.toThrow('Fault 503')
})

it('asks a silent server again, a slow one with more patience, and a change once more', async () => {
  jest.useFakeTimers()
  /** Each answer takes as many seconds as the list says. */
  const secondsFor = (...answers: number[]) => secondsOf('GET /api/user', ...answers)
  async function secondsOf(call: string, ...answers: number[]) {
    const [method, address = ''] = call.split(' ')
    jest.spyOn(globalThis, 'fetch').mockImplementation((_, init) => {
      const answer = Promise.withResolvers<Response>()
      setTimeout(() => answer.resolve(Response.json({})), (answers.shift() ?? 0) * 1000)
      init?.signal?.addEventListener('abort', () => answer.reject(init.signal?.reason))
      return answer.promise
    })
    const start = Date.now()
    const seconds = () => (Date.now() - start) / 1000
    const outcome = fetchInTime(address, { method }).then(seconds, (error) => `${error.message} (${seconds()})`)
    await jest.runAllTimersAsync()
    return outcome
  }
  try {
    expect(await secondsFor(60, 1)).toBe(6)
    expect(await secondsFor(12, 12, 12)).toBe(27)
    expect(await secondsFor(12)).toBe(12)
    expect(await secondsFor(1)).toBe(1)
    expect(await secondsFor(60, 60, 60)).toBe('The server did not answer in time (35)')
    for (const change of ['PATCH /api/user/preferences', 'POST /api/users', 'POST /backend/rest/v1/x?on_conflict=id']) {
      expect(await secondsOf(change, 60, 1)).toBe(21)
      expect(await secondsOf(change, 60, 60)).toBe('The server did not answer in time (25)')
    }
    for (const addition of ['POST /backend/rest/v1/user_vocab', 'POST /api/user/practice'])
      expect(await secondsOf(addition, 60)).toBe('The server did not answer in time (20)')
    expect(await secondsOf('POST /api/user/plan/onboarding/generate', 60)).toBe(60)
  } finally {
    jest.useRealTimers()
  }
})

it('hands a refreshed token to everyone who listens', async () => {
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
  expect(heard).toEqual(['first one', 'third one', 'first two'])
  expect(console.error).toHaveBeenCalledTimes(2)
})

it('has no token without a session', async () => {
  await supabase.auth.signOut()
  expect(await getToken()).toBeNull()
})
