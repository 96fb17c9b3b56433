/*
 * Runs the account check, sign-in and sign-up with the real stores, while a fake `fetch` plays the
 * servers. A test sets `answers`, changes the session with `signIn`, and then inspects the stores
 * and the recorded `requests`. Many tests hold back an answer with `Promise.withResolvers`, switch
 * the learner in the meantime and release it afterwards, to show that late work does not touch the
 * current learner. Answers are looked up when a request arrives, so replacing them affects later
 * requests but not those already waiting.
 */
import type { Session } from '@supabase/supabase-js'
import { act, renderHook, waitFor } from '@testing-library/react'
import { storage } from '@/platform/runtime/storage'
import { supabase } from '../backend'
import type { User } from '../records/user'
import { useExperimentStore } from '../stores/useExperimentStore'
import { useNotificationSettingsStore } from '../stores/useNotificationSettingsStore'
import { useToastStore } from '../stores/useToastStore'
import { getUserActiveLanguage, useUserLanguagesStore } from '../stores/useUserLanguagesStore'
import { useUserVocabStore } from '../stores/useUserVocabStore'
import { useLocalization } from '../texts/useLocalization'
import { AuthController } from './AuthController'
import { checkUserStatus } from './checkUserStatus'
import { saveDisplayName } from './saveDisplayName'
import { signInWithGoogle } from './signInWithGoogle'
import { signUpWithGoogle } from './signUpWithGoogle'
import { storeSignUp } from './unfinishedSignUp'
import { useAuth } from './useAuth'
import { useAuthenticatedResync } from './useAuthenticatedResync'
import { useUserOnboardingData } from './useUserOnboardingData'

/**
 * Becomes the JSON body of the response, except for two strings: "offline" makes the request fail
 * as if there were no connection, and "refused" gives status 500.
 */
type Answer = unknown | Promise<unknown>

/** The servers' responses, by method and end of the path. Other requests get an empty list. */
let answers: Record<string, () => Answer>
/**
 * Used for calls that a test does not answer itself; an entry in `answers` takes precedence.
 */
const usualAnswers: typeof answers = {
  'GET /rest/v1/user_languages': () => [{ language: 'Spanish', level: 2, is_active: true, goal: null }],
  'POST /user/plan/onboarding/generate': () => firstPlan,
}
const firstPlan = {
  plan_outline: { unifying_plot: '', subplots: [] },
  chapter_directive: { title: 'First talks', objectives: [] },
  draft_chapters: [],
}
let requests: { call: string; body?: unknown }[]

afterEach(() => jest.restoreAllMocks())
// Of the stores, this resets only `useAuth`. A test that leaves something in another store has to
// clean it up, or the next test must not depend on it.
beforeEach(() => {
  answers = {}
  requests = []
  useAuth.setState(useAuth.getInitialState())
  jest.spyOn(console, 'error').mockImplementation()
  jest.spyOn(console, 'warn').mockImplementation()
  globalThis.fetch = jest.fn(async (address: unknown, init?: RequestInit) => {
    // Removes the prefix of the app's own servers, so "/api/user" becomes "GET /user", while
    // Supabase paths such as "/rest/v1/languages" stay whole. The base address is needed to parse
    // relative ones.
    const call = `${init?.method ?? 'GET'} ${new URL(String(address), 'http://brimo').pathname.replace(/^\/(api|backend)/, '')}`
    // Recorded before the answer is awaited, so that `asked` can detect a request that is still
    // waiting.
    requests.push({ call, body: init?.body && JSON.parse(String(init.body)) })
    const find = answers[call] ?? usualAnswers[call]
    const answer = find ? await find() : []
    // Browsers reject `fetch` with a `TypeError` when the network fails, whereas a refusal by the
    // server is an ordinary response.
    if (answer === 'offline') throw new TypeError('Failed to fetch')
    const status = answer === 'refused' ? 500 : 200
    return new Response(JSON.stringify(answer), { status, headers: { 'Content-Type': 'application/json' } })
  })
})

/**
 * Returns a new object on each call, so signing in the same id again still changes the session in
 * the store.
 */
const sessionOf = (id: string) =>
  ({ user: { id, email: `${id}@brimo.test`, is_anonymous: false, user_metadata: {}, app_metadata: {} } }) as Session

const recordOf = (id: string): User => ({
  id,
  created_at: '2026-01-01',
  email: `${id}@brimo.test`,
  full_name: null,
  native_language: 'English',
  timezone: null,
  convo_tutorial: false,
  show_lesson_tip: false,
  display_name: id,
})

/**
 * Resolves as soon as the request has been sent, even if its answer is still held back.
 */
const asked = (call: string) => waitFor(() => expect(requests.map((request) => request.call)).toContain(call))

/**
 * Puts the session directly into the store, without the auth client or its events, and starts the
 * check itself. Null stands for a sign-out. Callers that want checks to overlap do not await the
 * result.
 */
function signIn(id: string | null) {
  useAuth.setState({ session: id ? sessionOf(id) : null })
  return checkUserStatus()
}

it('ignores a learner’s record that arrives after the sign-out', async () => {
  const late = Promise.withResolvers()
  answers['GET /user'] = () => late.promise
  const check = signIn('ana')
  // The check of the sign-out ends completely while ana's record is still on its way.
  await signIn(null)
  late.resolve(recordOf('ana'))
  await check
  expect(useAuth.getState()).toMatchObject({ user: null, authInitialized: true })
})

it('hides the record and the answers of a learner after the sign-out, even if the texts load slowly', async () => {
  answers = { 'GET /user': () => recordOf('ana') }
  await signIn('ana')
  useUserOnboardingData.setState({ selectedLanguage: 'French', selectedLevel: 2 }) // ana was adding a language
  // This request gets no answer at all, so the check below cannot be awaited. The data has to
  // disappear before the texts are loaded.
  answers['GET /rest/v1/app_localizations'] = () => new Promise(() => {})
  void signIn(null)
  await waitFor(() => expect(useAuth.getState().user).toBeNull())
  expect(useUserOnboardingData.getState()).toMatchObject({ selectedLanguage: null, selectedLevel: null })
})

it('removes the record of the previous learner when the next one signs in before the sign-out is complete', async () => {
  answers = { 'GET /user': () => recordOf('ana') }
  await signIn('ana')
  const { refreshFeatureFlags } = useExperimentStore.getState()
  // Replaced with `setState`, which `restoreAllMocks` does not undo, so the test puts the original
  // back itself.
  useExperimentStore.setState({ refreshFeatureFlags: () => new Promise(() => {}) })
  void signIn(null)
  // Whether this sign-in succeeds is irrelevant. What counts is that starting it removes ana's
  // record although the check of the sign-out is stuck.
  await signInWithGoogle({ provider: 'google', token: '' }).catch(() => {})
  useExperimentStore.setState({ refreshFeatureFlags })
  expect(useAuth.getState().user).toBeNull()
})

it('keeps the screens of someone whose session ends during the onboarding', async () => {
  await signIn(null)
  // If this refresh ran in the second check, it would switch `v5` to "control" and thereby change
  // the screens in the middle of the onboarding.
  jest.spyOn(useExperimentStore.getState(), 'refreshFeatureFlags').mockImplementation(async () => {
    useExperimentStore.setState({ v5: 'control' })
    return undefined
  })
  await signIn(null)
  expect(useExperimentStore.getState().v5).toBe('test')
})

it('does not report a failed change of a learner who has signed out since', async () => {
  const late = Promise.withResolvers()
  answers = { 'GET /user': () => recordOf('ana'), 'PATCH /user': () => late.promise }
  await signIn('ana')
  const change = saveDisplayName('Mimi')
  await asked('PATCH /user')
  await signIn(null)
  // The server refuses the new name only after ana has gone, so an error message would appear to
  // someone it does not concern.
  late.resolve('refused')
  await change
  expect(useToastStore.getState().toast).toBeNull()
})

it('keeps the next learner’s data when the check of a sign-out ends late', async () => {
  const late = Promise.withResolvers()
  answers['GET /rest/v1/app_localizations'] = () => late.promise
  const signOut = signIn(null)
  answers = { 'GET /user': () => recordOf('ben') }
  await signIn('ben')
  // Stands for data that ben has loaded since. If the late check still cleaned up after the
  // sign-out, this list would be empty.
  useUserVocabStore.setState({ vocab: [{ text: 'la manzana' }] as never })
  late.resolve([])
  await signOut
  expect(useAuth.getState().user?.id).toBe('ben')
  expect(useUserVocabStore.getState().vocab).toHaveLength(1)
})

it.each(['GET /user', 'GET /rest/v1/user_languages'])(
  'keeps the session while %s fails, and finishes once it works',
  async (call) => {
    // The computed key comes last, so for "GET /user" it replaces the record with "offline". For
    // the languages, the record arrives and only the second request fails.
    answers = { 'GET /user': () => recordOf('ana'), [call]: () => 'offline' }
    await signIn('ana')
    // A failed check is counted but must not end the session, because the connection may return.
    expect(useAuth.getState()).toMatchObject({ failedChecks: 1, authInitialized: false, session: sessionOf('ana') })
    answers = { 'GET /user': () => recordOf('ana') }
    await checkUserStatus()
    expect(useAuth.getState()).toMatchObject({ failedChecks: 0, authInitialized: true, user: { id: 'ana' } })
  },
)

/** Simulates that the app was closed while the account of `id` was being created. */
async function interruptSignUp(id: string) {
  useUserOnboardingData.setState({ selectedLanguage: 'Spanish', selectedLevel: 2, selectedGoal: 'travel' })
  useAuth.setState({ session: sessionOf(id) })
  // Only the flag is passed, so the answers and the session must already be in their stores at
  // this point.
  await storeSignUp({ isRequested: true })
  // Memory is lost in a restart. From here on, the sign-up can be continued only from storage.
  useUserOnboardingData.setState(useUserOnboardingData.getInitialState())
}

/** A server on which `record` is the record of the learner "new", or null if it does not exist yet. */
function serveSignUp(record: User | null) {
  // Shared by the answers below: once a plan has been saved, both plan requests report it, which
  // lets a repeated check see that this step is done.
  let hasPlan = false
  const savePlan = () => {
    hasPlan = true
    return { success: true }
  }
  // `POST /users` creates the record on its first call and keeps it in `record`, so that a later
  // `GET /user` finds it.
  answers = {
    'GET /user': () => record,
    'POST /users': () => (record ??= recordOf('new')),
    'GET /user/plan': () => ({ status: hasPlan ? 'generating' : 'empty' }),
    'GET /user/plan/exists': () => ({ exists: hasPlan }),
    'POST /user/language/onboarding': () => ({ language: 'Spanish', level: 2 }),
    'POST /user/plan/onboarding': savePlan,
    'POST /user/plan/generate': savePlan,
  }
}

/** Has an unusual name, because the app assumes "English" while the list of languages is loading. */
const deviceLanguage = {
  id: 1,
  name: 'Device English',
  language_code: 'en',
  native_name: 'English',
  is_learning_supported: false,
  is_native_supported: true,
  supports_romanization: false,
  supports_translation: true,
  display_order: 1,
  icon_svg: null,
}

const count = (call: string) => requests.filter((request) => request.call === call).length

it.each([
  ['does not exist yet', null, 'POST /user/plan/onboarding', firstPlan],
  ['already exists', recordOf('new'), 'POST /user/plan/generate', { language: 'Spanish' }],
])('finishes a sign-up after a restart of the app if its record %s', async (_, record, call, body) => {
  serveSignUp(record)
  await interruptSignUp('new')
  await signIn('new')
  // The `$` leaves out "POST /user/plan/onboarding/generate", which only drafts the plan. The two
  // calls that save one remain.
  expect(requests.filter((request) => /POST .user.plan.(onboarding|generate)$/.test(request.call))).toEqual([
    { call, body },
  ])
  expect(count('POST /users')).toBe(record ? 0 : 1)
  expect(useAuth.getState().user?.id).toBe('new')

  // Emptied so that the next assertion sees only the second check. The letter P covers POST, PATCH
  // and PUT, the calls that write.
  requests.length = 0
  await checkUserStatus() // the sign-up is complete
  expect(requests.filter(({ call }) => call.startsWith('P'))).toEqual([])
})

it('finishes a sign-up with the answers that are stored, in the language of the device', async () => {
  serveSignUp(null)
  answers['GET /rest/v1/languages'] = () => [deviceLanguage]
  const selections = {
    selectedLanguage: 'Spanish',
    selectedLevel: 2,
    selectedGoal: 'travel',
    selectedDailyLearningGoal: 'casual',
    selectedTargetArea: 'confidence',
    displayName: 'Nora',
    givenName: null,
    fullName: null,
    voiceOnboardingResult: { goal: 'travel', level: 2, insights: [{ title: 'Order in cafés', description: '' }] },
  }
  // Written directly to storage, so this test also fixes the stored format: a sign-up saved in
  // this form has to remain readable.
  await storage.setItem('unfinished_sign_up', JSON.stringify({ learner: 'new', isRequested: true, selections }))
  await signIn('new')
  const { insights } = selections.voiceOnboardingResult
  const native_language = deviceLanguage.name
  // "Device English" can come only from the list of languages. Plain "English" would mean that the
  // sign-up had not waited for it.
  expect(requests).toContainEqual({ call: 'POST /users', body: expect.objectContaining({ native_language }) })
  // The insights from the voice onboarding are added to the generated plan, although they were
  // only in storage.
  expect(requests).toContainEqual({ call: 'POST /user/plan/onboarding', body: { ...firstPlan, insights } })
  expect(useAuth.getState().user?.id).toBe('new')
})

it('shows reminders as on after a sign-up, even if the server needs long to save them', async () => {
  Object.assign(globalThis, { Notification: { permission: 'granted' } })
  serveSignUp(null)
  const saving = Promise.withResolvers()
  // Held back until after the first assertion. If the sign-up waited for this request, `signIn`
  // below would not return.
  answers['POST /rest/v1/user_notification_settings'] = () => saving.promise
  await interruptSignUp('new')
  await signIn('new')
  const isOn = () => useNotificationSettingsStore.getState().settings.practice_reminder?.enabled
  expect(isOn()).toBe(true)

  const row = { type: 'practice_reminder', enabled: true, smart_scheduling: true, preferred_time: null, timezone: null }
  // The server has the row only after saving. The setting has to be on both before this read and
  // after it.
  answers['GET /rest/v1/user_notification_settings'] = () => [row]
  saving.resolve([])
  await waitFor(() => expect(useNotificationSettingsStore.getState().isLoaded).toBe(true))
  expect(isOn()).toBe(true)
})

it('creates only one account during two checks', async () => {
  serveSignUp(null)
  const signOut = jest.spyOn(supabase.auth, 'signOut')
  await interruptSignUp('new')
  // The second check starts while the first is still running, and both find a stored sign-up
  // without an account. They must share one creation, and neither may sign the learner out.
  await Promise.all([signIn('new'), checkUserStatus()])
  expect(count('POST /users')).toBe(1)
  expect(signOut).not.toHaveBeenCalled()
  expect(useAuth.getState().user?.id).toBe('new')
  expect(useUserOnboardingData.getState().selectedLanguage).toBeNull()
})

it('continues a sign-up when the connection returns, and writes the plan only once', async () => {
  serveSignUp(null)
  const { 'POST /user/plan/onboarding': writePlan } = answers
  answers['GET /user/plan'] = () => 'offline'
  // The hardest case for a retry: the app sees a failure at once, but the server saves the plan
  // 1.5 seconds later. Sending the plan again after the error would write it twice.
  answers['POST /user/plan/onboarding'] = () => {
    setTimeout(() => writePlan?.(), 1500) // the server is slow
    return 'offline' // only the response is lost
  }
  await interruptSignUp('new')
  // Rendered for its retry: the failed check is counted in `failedChecks`, and the controller then
  // repeats it.
  const { unmount } = renderHook(AuthController)
  await asked('GET /user/plan')
  // `waitFor` runs this callback repeatedly, so the app is told many times that the learner has
  // returned, until the sign-up is complete.
  await waitFor(() => {
    document.dispatchEvent(new Event('visibilitychange')) // the app tries again when the learner returns to it
    expect(useAuth.getState().user?.id).toBe('new')
  })
  expect(count('POST /user/plan/onboarding')).toBe(1)
  unmount()
})

it('keeps the next learner signed in when an earlier account cannot be created', async () => {
  const late = Promise.withResolvers()
  answers = { 'GET /user': () => null, 'POST /users': () => late.promise }
  const signOut = jest.spyOn(supabase.auth, 'signOut')
  await interruptSignUp('new')
  const creation = signIn('new')
  // Makes sure that the creation is under way before ben signs in. Its failure then belongs to a
  // session that is no longer current.
  await asked('POST /users')
  answers['GET /user'] = () => recordOf('ben')
  await signIn('ben')
  late.resolve('refused')
  await creation
  expect(signOut).not.toHaveBeenCalled()
})

it.each([
  ['sign-in fails', 'refused', () => signInWithGoogle({ provider: 'google', token: '' }).catch(() => {})],
  ['sign-up fails', 'refused', () => signUpWithGoogle(null)],
  ['sign-up is running', null, () => signUpWithGoogle(null)],
])('changes nothing for a learner who signs in in another tab while a %s', async (_, lateAnswer, start) => {
  const late = Promise.withResolvers()
  answers = { 'GET /user': () => late.promise }
  // The identity provider accepts the token without changing the session, so the work continues
  // until it asks for the record, which is held back.
  jest.spyOn(supabase.auth, 'signInWithIdToken').mockResolvedValue({ error: null } as never)
  const signOut = jest.spyOn(supabase.auth, 'signOut')
  useUserOnboardingData.setState({ selectedLanguage: 'Spanish', selectedLevel: 2 })
  useAuth.setState({ session: sessionOf('new') })
  const { unmount } = renderHook(AuthController)
  const work = start()
  await asked('GET /user')
  answers['GET /user'] = () => recordOf('ben')
  // Stands for the event that the auth client sends when another tab signs in.
  act(() => useAuth.setState({ session: sessionOf('ben') }))
  // "refused" makes the running work fail, which must not sign ben out. Null means that there is
  // no record yet, so a sign-up would go on to create an account, now for the wrong learner.
  late.resolve(lateAnswer)
  await work
  expect(signOut).not.toHaveBeenCalled()
  expect(requests.filter(({ call }) => call.startsWith('P'))).toEqual([])
  unmount()
})

it('shows an error when the account cannot be created', async () => {
  answers = { 'GET /user': () => null, 'POST /users': () => 'refused' }
  await interruptSignUp('new')
  await signIn('new')
  // `toMatch` with a string looks for a part of the message.
  expect(useToastStore.getState().toast?.message).toMatch("Couldn't create your account")
  expect(useAuth.getState().user).toBeFalsy()
})

it('restores the chosen language if iOS ended the app because the learner has allowed the microphone', async () => {
  const session = sessionOf('new')
  // An anonymous user has no account to finish. The check may restore the answers but must not
  // write anything, and the missing level has to stay null.
  session.user.is_anonymous = true
  useUserOnboardingData.setState({ selectedLanguage: 'French', selectedLevel: null })
  useAuth.setState({ session })
  await storeSignUp({ isRequested: true })
  useUserOnboardingData.setState(useUserOnboardingData.getInitialState())
  await checkUserStatus()
  expect(useUserOnboardingData.getState()).toMatchObject({ selectedLanguage: 'French', selectedLevel: null })
  expect(requests.filter(({ call }) => call.startsWith('P'))).toEqual([]) // no plan yet
  // The shared set-up does not reset this store, so the chosen language would remain for the next
  // test.
  useUserOnboardingData.setState(useUserOnboardingData.getInitialState())
})

it('does not return to the language of an unfinished sign-up after the learner has chosen another one', async () => {
  // Changes the store directly, as the app would after a change of language, without sending a
  // request.
  const activate = (language: string) =>
    useUserLanguagesStore.setState({ userLanguages: [{ language, level: 2, is_active: true, goal: null }] })
  await interruptSignUp('new')
  // Spanish is the language of the stored sign-up, so activating it is no new choice. The change
  // to French is, and it makes the stored sign-up obsolete.
  activate('Spanish')
  activate('French')
  answers = { 'GET /user': () => recordOf('new') }
  await signIn('new')
  expect(requests.filter(({ call }) => call.startsWith('P'))).toEqual([])
})

it('does not finish the sign-up of another learner', async () => {
  useUserOnboardingData.setState({ selectedLanguage: 'Spanish', selectedLevel: 2 })
  useAuth.setState({ session: sessionOf('new') })
  // Stored for "new". The check for ben finds it in the same storage and must recognise that it is
  // not his.
  await storeSignUp({ isRequested: true })
  useUserOnboardingData.setState(useUserOnboardingData.getInitialState())
  answers = { 'GET /user': () => recordOf('ben') }
  await signIn('ben')
  expect(requests.filter(({ call }) => call.startsWith('P'))).toEqual([])
})

it('reads the account, the streak and the active language again when the learner returns to the app', async () => {
  const asks = () => requests.filter(({ call }) => call === 'GET /user/streak').length
  const streak = { streak: 3, hasPracticedToday: false, streakWasBroken: false, streakExpiresAt: null }
  answers = { 'GET /user': () => recordOf('ana'), 'GET /user/streak': () => streak }
  await signIn('ana')
  renderHook(useAuthenticatedResync)
  // The baseline: one request so far, so the second one below must come from the return to the
  // app.
  expect(asks()).toBe(1)
  answers['GET /rest/v1/user_languages'] = () => [{ language: 'French', level: 1, is_active: true, goal: null }]
  answers['GET /user'] = () => ({ ...recordOf('ana'), native_language: 'Spanish' })
  // The app takes this event as the learner's return. The language and the record were changed on
  // the server just before, so stale values would show up below.
  document.dispatchEvent(new Event('visibilitychange'))
  await waitFor(() => expect(asks()).toBe(2))
  await waitFor(() => expect(getUserActiveLanguage()?.language).toBe('French'))
  await waitFor(() => expect(useLocalization.getState().nativeLanguage).toBe('Spanish'))
})

it('keeps a learner signed in who signs out and in again while an earlier check is running', async () => {
  const late = Promise.withResolvers()
  const laterLanguages = Promise.withResolvers()
  answers = { 'GET /user': () => recordOf('ana'), 'GET /rest/v1/app_localizations': () => late.promise }
  const signOut = jest.spyOn(supabase.auth, 'signOut')
  const firstCheck = signIn('ana')
  // The first check has loaded the languages by now and cannot finish, because the texts are held
  // back.
  await waitFor(() => expect(getUserActiveLanguage()).toBeDefined())
  void signIn(null)
  answers['GET /rest/v1/user_languages'] = () => laterLanguages.promise
  // The new session has the same user id as the first, so `isSessionOutdated` cannot tell them
  // apart. The first check ends while the languages for this one are still missing, which must not
  // count as a learner without languages.
  const secondCheck = signIn('ana')
  late.resolve([])
  await firstCheck
  laterLanguages.resolve([{ language: 'Spanish', level: 2, is_active: true, goal: null }])
  await secondCheck
  expect(signOut).not.toHaveBeenCalled()
  expect(useAuth.getState().user?.id).toBe('ana')
})

it('keeps a learner signed in if the responses to two simultaneous checks arrive in the wrong order', async () => {
  // Languages from an earlier test would hide the problem that this test looks for.
  useUserLanguagesStore.getState().reset()
  const spanish = [{ language: 'Spanish', level: 2, is_active: true, goal: null }]
  const first = Promise.withResolvers()
  // `shift` hands these out in the order of the requests: the first check waits, while the second
  // gets its list immediately and overtakes it.
  const replies = [first.promise, spanish]
  const signOut = jest.spyOn(supabase.auth, 'signOut')
  answers = { 'GET /user': () => recordOf('ana'), 'GET /rest/v1/user_languages': () => replies.shift() }
  const firstCheck = signIn('ana')
  await asked('GET /rest/v1/user_languages')
  await checkUserStatus()
  first.resolve(spanish)
  await firstCheck
  expect(signOut).not.toHaveBeenCalled()
  expect(useAuth.getState()).toMatchObject({ user: { id: 'ana' }, authInitialized: true })
})
