/*
 * Checks how changes to the learner's account behave when requests to a sandbox server fail. The
 * tests sign in, change something through a store or `saveDisplayName`, and let `failNext` refuse
 * chosen requests. A new value must show while its request still runs, and a refused one must give
 * way to the last confirmed value. `signIn` has to come first, because it fills the stores that
 * the changes start from.
 */
import { waitFor } from '@testing-library/react'
import { saveDisplayName } from './account/saveDisplayName'
import { resumeScheduling } from './account/scheduleReminders'
import { useAuth } from './account/useAuth'
import { getUser } from './api/user'
import { useNotificationSettingsStore } from './stores/useNotificationSettingsStore'
import { useToastStore } from './stores/useToastStore'
import { useUserPreferencesStore } from './stores/useUserPreferencesStore'
import { failNext, signInLearner, startSandbox, watchRequests } from './testing/sandbox'

startSandbox()
beforeEach(() => {
  for (const method of ['error', 'warn'] as const) jest.spyOn(console, method).mockImplementation()
})
afterEach(() => jest.restoreAllMocks())

const settingsStore = useNotificationSettingsStore
const reminder = () => settingsStore.getState().settings.practice_reminder
/**
 * Needs a signed-in user: the `!` only silences the type check, so without a user this would throw
 * before anything is sent.
 */
const changeReminder = (preferred_time: string) =>
  settingsStore.getState().updateSettings(useAuth.getState().user!.id, 'practice_reminder', { preferred_time })

async function signIn() {
  const id = await signInLearner()
  useAuth.setState({ user: await getUser() })
  await Promise.all([settingsStore.getState().fetchSettings(id), useUserPreferencesStore.getState().fetchPreferences()])
}

it.each([
  {
    what: 'a preference',
    path: '/user/preferences',
    change: (voice: string) => useUserPreferencesStore.getState().updatePreferences({ tutor_voice: voice as 'ash' }),
    read: () => useUserPreferencesStore.getState().preferences?.tutor_voice,
    values: ['ash', 'coral', 'verse'],
  },
  {
    what: 'a reminder',
    path: 'user_notification_settings',
    change: changeReminder,
    read: () => reminder()?.preferred_time,
    values: ['08:00', '09:00', '10:00'],
  },
])('shows changes of $what at once, and the value of the server if they fail', async (setting) => {
  const { path, change, read, values } = setting
  const [confirmed, second, third] = values as [string, string, string]
  await signIn()
  await change(confirmed)

  await failNext(path, { status: 400, times: 2 })
  // Neither call is awaited yet, so the next line must see `third` while both requests are still
  // unanswered.
  const both = [change(second), change(third)]
  expect(read()).toBe(third)
  // Neither promise may reject although both requests are refused, because a rejection would end
  // the test here.
  await Promise.all(both)
  await waitFor(() => expect(read()).toBe(confirmed))

  // Now only the first request is refused. Undoing `second` must not wipe out `third`: for the
  // reminder, 09:00 fails and 10:00 stays, rather than 08:00 coming back.
  await failNext(path, { status: 400 })
  await Promise.all([change(second), change(third)])
  await waitFor(() => expect(read()).toBe(third))
})

it('shows an error and the old name again if the new one can’t be saved', async () => {
  await signIn()
  await saveDisplayName('Ana')
  await failNext('/user', { status: 400 })
  const change = saveDisplayName('Bea')
  const name = () => useAuth.getState().user?.display_name
  expect(name()).toBe('Bea')
  await change
  expect(name()).toBe('Ana')
  expect(useToastStore.getState().toast?.message).toContain("Couldn't update your name")
})

it('schedules a saved reminder again if that has failed, also after a restart of the app', async () => {
  await signIn()
  const requests = watchRequests()
  const schedulings = () => requests.filter(({ call }) => call.endsWith('schedule-notifications')).length
  await failNext('schedule-notifications', { status: 500 })
  await changeReminder('08:00')
  // The new time counts as saved even though its scheduling fails, so it must not go back.
  expect(reminder()?.preferred_time).toBe('08:00')
  await waitFor(() => expect(schedulings()).toBe(1))
  await resumeScheduling() // as at the next start
  expect(schedulings()).toBe(2)
  // The attempt before this one succeeded, so nothing is left to schedule and the count stays at
  // 2.
  await resumeScheduling()
  expect(schedulings()).toBe(2)
})
