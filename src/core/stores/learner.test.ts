/*
 * Runs the learner's stores against the sandbox server, above all when responses are slow,
 * refused, unreadable or lost, or when the learner changes meanwhile. A typical test signs in,
 * prepares a fault for a path, calls store actions, and compares the state or the requests with
 * what is expected. Order matters: a fault must be set before the request that it should hit, and
 * `watchRequests` starts after the calls that should not count.
 */
import { waitFor } from '@testing-library/react'
import { checkUserStatus } from '../account/checkUserStatus'
import { useAuth } from '../account/useAuth'
import { getUser, switchUserActiveLanguage, updateNativeLanguage, updateUser } from '../api/user'
import { supabase } from '../backend'
import { queryClient, queryKeys } from '../queryCache'
import type { User } from '../records/user'
import { control, failNext, signInLearner, startSandbox, watchRequests } from '../testing/sandbox'
import { getUnsentPractices } from './unsentPractices'
import { useNotificationSettingsStore } from './useNotificationSettingsStore'
import { usePlanStore } from './usePlanStore'
import { useStreakLocalStore } from './useStreakLocalStore'
import { useToastStore } from './useToastStore'
import { useUserLanguagesStore } from './useUserLanguagesStore'
import { useUserPreferencesStore } from './useUserPreferencesStore'
import { useUserStreakStore } from './useUserStreakStore'
import { useUserVocabStore } from './useUserVocabStore'

startSandbox()
// Puts back the console and `fetch`, because some tests leave them mocked when they end.
afterEach(() => jest.restoreAllMocks())

/**
 * `as const` keeps the type as the literal "word"; as a plain string it would not fit the allowed
 * kinds.
 */
const word = (text: string) => ({ text, type: 'word', translation: null, romanization: null, tags: null }) as const
/**
 * Reads the state anew at each call and keeps its order, so comparisons also check the order of
 * the words.
 */
const texts = () => useUserVocabStore.getState().vocab.map((item) => item.text)

it('removes all data of a learner who signs out, and ignores late responses', async () => {
  jest.spyOn(console, 'warn').mockImplementation()
  const ana = await signInLearner('returning')
  const stores = [
    useUserLanguagesStore,
    useUserVocabStore,
    useUserStreakStore,
    useUserPreferencesStore,
    useNotificationSettingsStore,
    usePlanStore,
  ]
  await checkUserStatus()
  queryClient.setQueryData(queryKeys.userStats, {})
  // Every store must hold something first. Otherwise the comparison with the initial state at the
  // end would prove nothing.
  for (const store of stores) await waitFor(() => expect(store.getState()).not.toEqual(store.getInitialState()))

  // Slows one request for each path, so that the responses arrive after the learner has signed
  // out.
  for (const path of [
    'user_languages',
    'user_notification_settings',
    '/vocab/list',
    '/user/streak',
    '/user/preferences',
    '/user/plan',
  ])
    await failNext(path, { delay: 300 })
  // Not awaited yet: these requests must still be under way when the session ends.
  const answers = [
    useUserLanguagesStore.getState().fetchUserLanguages(ana),
    useUserVocabStore.getState().loadVocab('Spanish'),
    useUserStreakStore.getState().checkUserStreak(),
    useUserPreferencesStore.getState().fetchPreferences(),
    useNotificationSettingsStore.getState().fetchSettings(ana),
    usePlanStore.getState().fetchPlan('Spanish'),
  ]
  // Gives this learner a best streak of 7, which must disappear on signing out and come back with
  // the session.
  await useStreakLocalStore.getState().updateLastSeen(7)
  const { session } = useAuth.getState()
  useAuth.setState({ session: null })
  await checkUserStatus()
  // Waits for the late responses before comparing, so that one that still wrote to a store would
  // be noticed.
  await Promise.all(answers)
  await useStreakLocalStore.getState().load()
  expect(useStreakLocalStore.getState().bestStreak).toBe(0)
  for (const store of stores) expect(store.getState()).toEqual(store.getInitialState())
  expect(queryClient.getQueryData(queryKeys.userStats)).toBeUndefined()

  useStreakLocalStore.getState().reset()
  // The best streak was 0 just before, so the 7 below must come from what was kept for this
  // learner.
  useAuth.setState({ session })
  await useStreakLocalStore.getState().load()
  expect(useStreakLocalStore.getState().bestStreak).toBe(7)
})

it('keeps a preference that the learner changes while the preferences are loading', async () => {
  await signInLearner()
  const { fetchPreferences, updatePreferences } = useUserPreferencesStore.getState()
  // A fault with only a delay slows the request, but does not make it fail.
  await failNext('/user/preferences', { delay: 300 })
  // Two reads are under way when the voice changes, and neither may overwrite it. `show_tip` in
  // the result shows that the loaded values still arrive around the change.
  const answers = [fetchPreferences(), fetchPreferences()]
  await updatePreferences({ tutor_voice: 'ash' })
  await Promise.all(answers)
  expect(useUserPreferencesStore.getState().preferences).toMatchObject({ tutor_voice: 'ash', show_tip: true })
})

it('saves the defaults that a new learner sees together with their first change', async () => {
  await signInLearner()
  const { fetchPreferences, updatePreferences, reset } = useUserPreferencesStore.getState()
  reset()
  await fetchPreferences()
  // A spy without an implementation passes the calls on, so the requests still reach the sandbox.
  const send = jest.spyOn(globalThis, 'fetch')
  await updatePreferences({ show_tip: false })
  await fetchPreferences()
  await updatePreferences({ hands_free_mode: false })
  // Requests without a body, such as reads, add an empty list and so vanish from the result.
  const bodies = send.mock.calls.flatMap(([, request]) => (request?.body ? JSON.parse(String(request.body)) : []))
  // The first change takes along the defaults that the learner saw. The second sends only its own
  // field.
  expect(bodies).toEqual([{ show_tip: false, hands_free_mode: true, show_subtitles: true }, { hands_free_mode: false }])
})

it('saves the last choice of a preference, even if the first request is slow', async () => {
  await signInLearner()
  const { fetchPreferences, updatePreferences } = useUserPreferencesStore.getState()
  await failNext('/user/preferences', { delay: 300 })
  // If both requests ran side by side, the slow `true` could reach the server after `false` and
  // win.
  await Promise.all([updatePreferences({ hands_free_mode: true }), updatePreferences({ hands_free_mode: false })])
  // Reads the value back, so the test checks what the server stored and not only what the store
  // shows.
  await fetchPreferences()
  expect(useUserPreferencesStore.getState().preferences?.hands_free_mode).toBe(false)
})

it('restores a setting when the server refuses the change', async () => {
  jest.spyOn(console, 'error').mockImplementation()
  jest.spyOn(console, 'warn').mockImplementation()
  const learner = await signInLearner()
  const { fetchPreferences, updatePreferences } = useUserPreferencesStore.getState()
  await fetchPreferences()
  const { preferences } = useUserPreferencesStore.getState()
  // With `times: 2`, a second request to the path would fail as well, so the old value has to come
  // back without the server's help.
  await failNext('/user/preferences', { status: 500, times: 2 })
  // Negating the current value makes this a real change, whatever the sandbox starts with.
  await updatePreferences({ hands_free_mode: !preferences?.hands_free_mode })
  expect(useUserPreferencesStore.getState().preferences).toEqual(preferences)

  const { fetchSettings, updateSettings } = useNotificationSettingsStore.getState()
  await fetchSettings(learner)
  const { settings } = useNotificationSettingsStore.getState()
  await failNext('user_notification_settings', { status: 500, times: 2 })
  await updateSettings(learner, 'practice_reminder', { enabled: !settings.practice_reminder?.enabled })
  expect(useNotificationSettingsStore.getState().settings).toEqual(settings)

  // The refusal arrives 300 ms later, after the learner has already changed another preference.
  await failNext('/user/preferences', { status: 500, delay: 300 })
  const refused = updatePreferences({ hands_free_mode: !preferences?.hands_free_mode })
  await updatePreferences({ show_subtitles: !preferences?.show_subtitles })
  await refused
  // Only the refused field goes back. Restoring a full copy from before the first change would
  // also undo the subtitles.
  const kept = { ...preferences, show_subtitles: !preferences?.show_subtitles }
  await waitFor(() => expect(useUserPreferencesStore.getState().preferences).toMatchObject(kept))
})

it('does not wait for requests of the previous learner', async () => {
  await signInLearner()
  await failNext('/user/practice', { delay: 2000 })
  const requests = watchRequests()
  const practice = { type: 'session', language: 'Spanish', duration: 60, timezone: 'UTC' } as const
  const late = useUserStreakStore.getState().completePractice({ ...practice, practiceData: { spokenTurns: 3 } })
  // The practice must have left the app before the learner changes, or there would be no old
  // request to wait for.
  await waitFor(() => expect(requests).toHaveLength(1))
  useUserStreakStore.getState().reset()
  await signInLearner('returning')
  // Gives true if the new learner's check finishes first. If it queued behind the old practice,
  // which takes 2 seconds, `late` would win and give false.
  const isFirst = await Promise.race([
    useUserStreakStore
      .getState()
      .checkUserStreak()
      .then(() => true),
    late.then(() => false),
  ])
  expect(isFirst).toBe(true)
})

it('shows the words of the language chosen last, even if the first request is slow', async () => {
  await signInLearner('returning')
  await failNext('/vocab/list', { delay: 300 })
  const spanish = useUserVocabStore.getState().loadVocab('Spanish')
  // The French list arrives first, and the Spanish one follows while French is chosen. This
  // learner has Spanish words, so an empty list shows that the late response was ignored.
  await useUserVocabStore.getState().loadVocab('French')
  await spanish
  expect(texts()).toEqual([])
})

it('reads the words again after an error', async () => {
  jest.spyOn(console, 'error').mockImplementation()
  await signInLearner('returning')
  const { loadVocab, deleteVocab, reset } = useUserVocabStore.getState()
  await loadVocab('Spanish')
  // Remembers a word that the server certainly has, to recognize the list when it is read again.
  const [saved] = useUserVocabStore.getState().vocab
  reset()
  await failNext('/vocab/list', { broken: true })
  await loadVocab('Spanish')
  // After an unreadable response the list is empty but not marked as loaded, which tells it apart
  // from a learner without words.
  expect(useUserVocabStore.getState()).toMatchObject({ isLoaded: false, vocab: [] })
  await waitFor(() => expect(texts()).toContain(saved!.text)) // read again without a tap

  // Deletes a word while a read is under way. The late list may still contain the word and must
  // not bring it back.
  await failNext('/vocab/list', { delay: 500 })
  const late = loadVocab('Spanish')
  await deleteVocab([saved!.id])
  await late
  expect(texts()).not.toContain(saved!.text)
})

it('saves only new words, and puts them first', async () => {
  const learner = await signInLearner()
  // Use this copy only for its actions. Its `vocab` stays as it was, which is why the checks call
  // `texts`.
  const vocab = useUserVocabStore.getState()
  await vocab.loadVocab('Spanish')
  await vocab.addVocab([word('el pan')], 'Spanish', learner)
  // "El pan." differs from the saved "el pan" only in capitals and punctuation, so it counts as
  // the same word. Only "el té" is added, above the older word.
  await vocab.addVocab([word('El pan.'), word('el té')], 'Spanish', learner)
  expect(texts()).toEqual(['el té', 'el pan'])

  // Watches from here on, because the words above needed requests. With nothing new to save, none
  // may be sent.
  const requests = watchRequests()
  await vocab.addVocab([word('EL TÉ!')], 'Spanish', learner)
  expect(requests).toEqual([])
})

it('saves each word once, even if the first request is slow', async () => {
  const learner = await signInLearner()
  const { loadVocab, addVocab } = useUserVocabStore.getState()
  await loadVocab('Spanish')
  await failNext('user_vocab', { delay: 300 })
  // "el pan" occurs three times in two overlapping calls. The second call starts before the first
  // has its response, so comparing with the saved words alone would not find the duplicate.
  await Promise.all([
    addVocab([word('El pan!'), word('el pan')], 'Spanish', learner),
    addVocab([word('el pan'), word('el té')], 'Spanish', learner),
  ])
  // Loads the list from the server, where a word saved twice would appear twice.
  await loadVocab('Spanish')
  expect(texts()).toEqual(['el pan', 'el té'])

  // Other words don't wait for a slow request.
  await failNext('user_vocab', { delay: 2000 })
  const requests = watchRequests()
  const slow = addVocab([word('la sal')], 'Spanish', learner)
  // Makes sure that the slow request is the one that takes the delay, not the next one.
  await waitFor(() => expect(requests).toHaveLength(1))
  await addVocab([word('el ajo')], 'Spanish', learner)
  // "la sal" is still missing, which shows that "el ajo" did not wait for it.
  expect(texts()).toEqual(['el ajo', 'el pan', 'el té'])
  // Lets the request finish here, so that it does not run into the next test.
  await slow
})

/** Lets the next requests that change something reach the server, but loses their responses. */
function loseNextAnswer(times = 1) {
  // Must be taken before the spy is set, or the replacement would call itself.
  const send = globalThis.fetch
  const next = jest.spyOn(globalThis, 'fetch').mockImplementation(async (...request) => {
    // The request is sent before the error is thrown, so the server makes the change and only the
    // app doesn't learn of it.
    const answer = await send(...request)
    // Reads and calls to `/rpc/` keep their responses and don't count. A request without a method
    // is a read.
    if (/\/rpc\//.test(String(request[0])) || !request[1]?.method || request[1].method === 'GET') return answer
    times -= 1
    // After the last lost response, `fetch` works normally again, so the app can check what the
    // server has.
    if (times === 0) next.mockRestore()
    throw new TypeError('Failed to fetch')
  })
}

it('notices that a change was made although its response was lost', async () => {
  jest.spyOn(console, 'error').mockImplementation()
  const learner = await signInLearner()
  const { loadVocab, addVocab, updateVocab, deleteVocab } = useUserVocabStore.getState()
  const { checkUserStreak, completePractice, sendUnsentPractices } = useUserStreakStore.getState()
  const words = () => useUserVocabStore.getState().vocab
  await Promise.all([loadVocab('Spanish'), checkUserStreak()])
  // Removes any older toast, so that the check for null below speaks only about these changes.
  useToastStore.getState().clear()
  await addVocab([word('el pan'), word('el té')], 'Spanish', learner)
  // Functions, not started promises: each change must begin after its own response is set to be
  // lost, and must look up the word's id at that moment.
  for (const change of [
    () => updateVocab([words()[0]!.id], { mastered: true }),
    () => deleteVocab([words()[1]!.id]),
    () => updateUser({ display_name: 'Mimi' }),
    () => updateNativeLanguage('Spanish'),
    () => switchUserActiveLanguage('Spanish'),
    () => useUserPreferencesStore.getState().updatePreferences({ hands_free_mode: true }),
    () => useNotificationSettingsStore.getState().updateSettings(learner, 'practice_reminder', { enabled: false }),
    () => usePlanStore.getState().generatePlan('Spanish'),
  ]) {
    loseNextAnswer()
    // One at a time, because each lost response is meant for exactly one change.
    await change()
  }
  usePlanStore.getState().reset()
  expect(useToastStore.getState().toast).toBeNull()
  const held = words()
  expect(held).toMatchObject([{ mastered: true }])
  await loadVocab('Spanish')
  // The list from the server equals the one held before, so the store was right to keep the
  // changes.
  expect(words()).toEqual(held)
  expect(await getUser()).toMatchObject({ display_name: 'Mimi', native_language: 'Spanish' })

  loseNextAnswer()
  await completePractice({
    type: 'session',
    language: 'Spanish',
    duration: 60,
    timezone: 'UTC',
    practiceData: { spokenTurns: 3 },
  })
  // Gives the practice a chance to be sent again. The streak must still be 1, whether or not the
  // first response was lost.
  await sendUnsentPractices()
  await checkUserStreak()
  expect(useUserStreakStore.getState()).toMatchObject({ streak: 1, hasPracticedToday: true })

  // The opposite case: now no request reaches the server, so the change was really not made and
  // the caller must be told.
  jest.spyOn(globalThis, 'fetch').mockRejectedValue(new TypeError('Failed to fetch'))
  await expect(updateUser({ display_name: 'Nora' })).rejects.toThrow('Failed to fetch')
  expect(await addVocab([word('la sal')], 'Spanish', learner)).toBe(false)
})

it('shows the words that the server has if it refuses a change', async () => {
  jest.spyOn(console, 'warn').mockImplementation()
  const learner = await signInLearner()
  const { loadVocab, addVocab, updateVocab, deleteVocab } = useUserVocabStore.getState()
  await loadVocab('Spanish')
  await addVocab([word('el pan'), word('el té')], 'Spanish', learner)
  // The ids are taken before the faults, because they are used again after the words have been
  // restored.
  const ids = useUserVocabStore.getState().vocab.map(({ id }) => id)
  await failNext('user_vocab', { status: 500 })
  await deleteVocab(ids)
  // Both words are back, since the server refused to delete them.
  expect(texts()).toHaveLength(2)
  await failNext('user_vocab', { status: 500 })
  await updateVocab(ids, { mastered: true })
  // The store may correct itself only after `updateVocab` has finished, so this waits for both
  // words to be unmastered again.
  await waitFor(() =>
    expect(useUserVocabStore.getState().vocab).toMatchObject([{ mastered: false }, { mastered: false }]),
  )
  // The same call without a fault succeeds, so the refused attempts left the words usable.
  await deleteVocab(ids)
  expect(texts()).toEqual([])
})

it('sends a practice again after a server error, but not after an invalid response', async () => {
  jest.spyOn(console, 'error').mockImplementation()
  await signInLearner()
  // Reads the state anew each time, because a copy would keep the old streak.
  const streak = () => useUserStreakStore.getState()
  const practice = { type: 'session', language: 'Spanish', duration: 60, timezone: 'UTC' } as const
  // Two errors are enough for the first attempt and one more, so the streak is still 0 after
  // `sendUnsentPractices`.
  await failNext('/user/practice', { status: 500, times: 2 })
  await streak().completePractice({ ...practice, practiceData: { spokenTurns: 3 } })
  await streak().sendUnsentPractices()
  await streak().checkUserStreak()
  expect(streak()).toMatchObject({ streak: 0, hasPracticedToday: false })
  // The test sends nothing more itself, so the practice that now counts was sent again by the
  // store.
  await waitFor(() => expect(streak()).toMatchObject({ streak: 1, hasPracticedToday: true }))

  // Here the server responds, but unreadably. The practice may already be counted, so it must not
  // be kept for sending.
  await failNext('/user/practice', { broken: true })
  await streak().completePractice({ ...practice, practiceData: { spokenTurns: 4 } })
  // Starts after the practice, so that only an attempt to send it again would be listed.
  const requests = watchRequests()
  await streak().sendUnsentPractices()
  expect(requests).toEqual([])
})

it('keeps preferences on the device while there is no account', async () => {
  await supabase.auth.signOut({ scope: 'local' })
  const { data } = await supabase.auth.signInAnonymously()
  // The session is set by hand, because this learner is anonymous and does not come from
  // `signInLearner`.
  useAuth.setState({ session: data.session })
  useUserPreferencesStore.getState().reset()
  const requests = watchRequests()
  await useUserPreferencesStore.getState().updatePreferences({ hands_free_mode: true })
  // Only the changed field is there, without defaults for the others.
  expect(useUserPreferencesStore.getState().preferences).toEqual({ hands_free_mode: true })
  expect(requests).toEqual([])
})

it('stores unsent practices for their learner, and sends each once after a restart', async () => {
  jest.spyOn(console, 'error').mockImplementation()
  jest.spyOn(console, 'warn').mockImplementation()
  const ana = await signInLearner()
  const { session } = useAuth.getState()
  const practice = { type: 'session', language: 'Spanish', timezone: 'UTC', practiceData: { spokenTurns: 3 } } as const
  await failNext('/user/practice', { status: 500, times: 2 })
  // One after the other, so that each of the two errors meets one practice.
  for (const duration of [60, 90]) await useUserStreakStore.getState().completePractice({ ...practice, duration })
  window.dispatchEvent(new Event('pagehide')) // the page can't receive responses any more
  await useUserStreakStore.getState().completePractice({ ...practice, duration: 120 })
  window.dispatchEvent(new Event('pageshow'))
  // The session is gone, but the user's id is still known, so the practice of 150 seconds can be
  // stored for the right learner.
  useAuth.setState({ session: null, user: { id: ana } as User }) // signed out during a talk
  await useUserStreakStore.getState().completePractice({ ...practice, duration: 150 })
  useUserStreakStore.getState().reset()
  // Loads a fresh copy of the module with empty memory, as after a restart. The practices that it
  // finds must have been stored on the device.
  await jest.isolateModulesAsync(async () => {
    const restarted: typeof import('./unsentPractices') = require('./unsentPractices')
    const unsent = await restarted.getUnsentPractices(ana)
    // Sorted by duration, so the test doesn't depend on the order of storage. The four values
    // stand for two server errors, a hidden page and a missing session.
    expect(unsent.map(({ practice }) => practice.duration).sort((a, b) => a - b)).toEqual([60, 90, 120, 150])
  })

  const requests = watchRequests()
  // Counts only the requests that report a practice, not the other traffic of signing in.
  const reports = () => requests.filter(({ call }) => call === 'POST /api/user/practice').length
  await signInLearner() // another learner
  await useUserStreakStore.getState().sendUnsentPractices()
  // The new learner must not send practices that belong to Ana.
  expect(reports()).toBe(0)

  // Both the backend client and the store need Ana's session, because signing in the other learner
  // replaced it.
  await supabase.auth.setSession(session!)
  useAuth.setState({ session })
  // The server refuses one practice. The others must still be sent.
  await control('/faults', { learner: ana, path: '/user/practice', status: 400 })
  await checkUserStatus()
  // The refused practice is removed as well; otherwise the list would never become empty.
  await waitFor(async () => expect(await getUnsentPractices(ana)).toEqual([]))
  await useUserStreakStore.getState().sendUnsentPractices()
  // Four practices make four requests: three accepted and one refused with 400. The extra call
  // just before adds none, so nothing is sent twice.
  expect(reports()).toBe(4)
})

it('shows a saved word only in its language, and notices that a word was deleted although the response was lost', async () => {
  jest.spyOn(console, 'warn').mockImplementation()
  const learner = await signInLearner()
  await useUserLanguagesStore.getState().fetchUserLanguages(learner)
  const { loadVocab, addVocab, deleteVocab } = useUserVocabStore.getState()
  await loadVocab('Spanish')
  await addVocab([word('el pan')], 'Spanish', learner)
  // Saved while the Spanish list is shown, so the French word must not appear in it.
  await addVocab([word('le pain')], 'French', learner)
  expect(texts()).toEqual(['el pan'])
  loseNextAnswer()
  // The server deletes the word, but the app sees a network error and has to find out that the
  // word is gone.
  await deleteVocab([useUserVocabStore.getState().vocab[0]!.id])
  await waitFor(() => expect(texts()).toEqual([]))
})
