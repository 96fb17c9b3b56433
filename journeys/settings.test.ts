/*
 * Tests the settings screens, both the new ones under `/new/settings` and the classic ones under
 * `/settings`, which the control arm uses. A test signs a learner in, works through the page as a
 * user would, and then often asks the server with getAs, because a changed screen does not prove
 * that anything was saved. Several tests make requests fail, wait or lose their response, to check
 * what the app shows and keeps in the meantime. Such interceptions must be in place before the
 * press that sends the request.
 */
import { expect, type Page, test } from '@playwright/test'
import {
  chooseArm,
  expireSession,
  failNext,
  holdRequests,
  type Learner,
  press,
  signIn,
  signInWithGoogle,
} from './app.ts'
import { doubleTap } from './finger.ts'

/**
 * Matches by pattern because the name of a row can include its current value: /^Name/ still finds
 * the row once it also contains "Mimi".
 */
const row = (page: Page, name: RegExp) => page.getByRole('button', { name })

test('a learner switches to another language and back', async ({ page }) => {
  const learner = await signIn(page)
  await addLanguage(page, learner, 'Korean')
  await page.goto('/')
  await press(page, 'Spanish L2')
  await page.getByRole('checkbox', { name: /Korean/ }).click()
  await expect(page.getByRole('heading', { name: "Let's set up your plan" })).toBeInViewport()

  // If the server fails, the language does not change.
  await failNext(page, '/user/language', { status: 500 })
  await failNext(page, '/user_languages', { status: 500 })
  await press(page, 'Korean L1')
  await page.getByRole('checkbox', { name: /Spanish/ }).click()
  await expect(page.getByRole('alert')).toContainText('Check your internet connection')
  // The button still names Korean and the list of languages has closed, so the failed switch has
  // left the learner where they were.
  await expect(page.getByRole('button', { name: 'Korean L1' })).toBeInViewport()
  await expect(page.getByRole('heading', { name: 'Learning' })).toBeHidden()

  await press(page, 'Korean L1')
  await page.getByRole('checkbox', { name: /Spanish/ }).click()
  await expect(page.getByRole('heading', { name: 'Check in at a hotel' })).toBeInViewport()
  // The filter returns the active languages, and toMatchObject compares array lengths. So this
  // also fails if Korean has stayed active next to Spanish.
  expect(await getAs(page, learner, '/backend/rest/v1/user_languages?is_active=eq.true')).toMatchObject([
    { language: 'Spanish' },
  ])
})

test('changing a preference for one language keeps those for other languages', async ({ page }) => {
  const learner = await signIn(page)
  await addLanguage(page, learner, 'Korean')
  // A setting of the language that is not being changed. It must still be there after the switch
  // for Korean has been saved, which would fail if the app sent its own entry as the whole object.
  const before = { Spanish: { immersive_mode: true } }
  const headers = headersOf(learner)
  await page.request.patch('/api/user/preferences', { headers, data: { language_preferences: before } })

  // Holds back the response with the stored preferences until the returned function is called.
  // Meanwhile the heading is visible but the switch is not, so nobody can change a value that has
  // not been loaded.
  const letPreferencesLoad = await holdRequests(page, '**/api/user/preferences', 'GET')
  await page.goto('/new/settings/preferences')
  const pronunciation = page.getByRole('switch', { name: 'Show Pronunciation' })
  await expect(page.getByRole('heading', { name: 'Preferences' })).toBeVisible()
  await expect(pronunciation).toBeHidden()
  letPreferencesLoad()
  await pronunciation.click()
  await expect(pronunciation).not.toBeChecked()
  // Polls, because the switch can change on the screen before the server has stored the value.
  await expect
    .poll(() => getAs(page, learner, '/api/user/preferences'))
    .toMatchObject({ language_preferences: { ...before, Korean: { romanization_enabled: false } } })
})

test('settings are saved, and the next learner on this device does not see them', async ({ page }) => {
  const nextLearner = (await (
    await page.request.post('/control/learners', { data: { name: 'Nora Next' } })
  ).json()) as Learner
  const learner = await signIn(page, { name: 'Mia First' })
  await page.goto('/new/settings')

  await press(page, 'Account')
  await row(page, /^Name/).press('Enter')
  // The spaces around the name are deliberate: the server must end up with `Mimi`, as checked
  // below.
  await page.getByPlaceholder('Name').fill('  Mimi ')
  await press(page, 'Save')
  await expect(row(page, /^Name/)).toContainText('Mimi')
  await press(page, 'Back')

  await press(page, 'Notifications')
  // This browser blocks notifications.
  await page.getByRole('switch', { name: 'Practice reminders' }).press('Space')
  await press(page, 'Open Settings')
  await page.getByRole('button', { name: 'Set it without' }).press('Enter')
  await expect(page.getByRole('switch', { name: 'Practice reminders' })).toBeChecked()
  await page.getByRole('switch', { name: 'Smart scheduling' }).click()
  await press(page, '5:00 PM')
  // The field takes 24-hour time, the screen shows 7:45 PM, and the server stores 19:45 again.
  await page.getByRole('alertdialog').getByLabel('Reminder time').fill('19:45')
  await press(page, 'Done')
  await expect(page.getByText('7:45 PM')).toBeVisible()
  await press(page, 'Back')

  await press(page, 'Preferences')
  await row(page, /^Brimo's Voice/).click()
  for (const voice of ['sage', 'verse', 'coral', 'ash']) {
    // The wait starts before the click, or a fast response could be missed. Each voice must load
    // its own file. The last one, `ash`, stays selected, so it is the one that is saved and shown
    // as "Deep & Calm".
    const voiceLoaded = page.waitForResponse((response) => response.url().includes(`/${voice}.`))
    await page.getByRole('checkbox').nth(['sage', 'verse', 'coral', 'ash'].indexOf(voice)).click()
    expect((await voiceLoaded).ok()).toBe(true)
  }
  await press(page, 'Save')
  await expect(row(page, /^Brimo's Voice/)).toContainText('Deep & Calm')
  await press(page, 'Back')

  await doubleTap(page, row(page, /^App Language/)) // the second tap is beside the sheet, but does not close it
  await page.getByRole('checkbox', { name: 'Spanish' }).click()
  await expect(page.getByRole('button', { name: 'Mi plan' })).toBeInViewport()

  // The language and the name were changed on different sheets, and one must not overwrite the
  // other.
  await expect
    .poll(() => getAs(page, learner, '/api/user'))
    .toMatchObject({ display_name: 'Mimi', native_language: 'Spanish' })
  expect(await getAs(page, learner, '/api/user/preferences')).toMatchObject({ tutor_voice: 'ash' })
  expect(await getAs(page, learner, '/backend/rest/v1/user_notification_settings')).toMatchObject([
    { enabled: true, smart_scheduling: false, preferred_time: '19:45' },
  ])

  // From here on the buttons have Spanish names, because the app language was changed above.
  await press(page, 'Español L2')
  await press(page, 'Ajustes')
  await press(page, 'Cerrar sesión')
  await page.getByText('Already have an account?').click()
  // Signs in on the same page without clearing its storage, so data left over from Mia would show
  // up in Nora's settings.
  await signInWithGoogle(page, nextLearner.person.email)
  await expect(page.getByRole('button', { name: 'My Plan' })).toBeInViewport()
  await press(page, 'Spanish L2')
  await press(page, 'Settings')
  await press(page, 'Account')
  await expect(row(page, /^Name/)).toContainText('Nora')
})

test('an account is deleted only after a confirmation, and kept if the server fails', async ({ page }) => {
  const learner = await signIn(page)
  // The clock must be installed before the page loads, so that the app's timers run on it and can
  // be paused below.
  await page.clock.install()
  await page.goto('/new/settings')
  await press(page, 'Delete Account')
  // After the alert has closed, "Sign Out" is at the position of its Cancel button. Further quick taps must not press
  // it.
  const cancel = (await page.getByRole('button', { name: 'Cancel', exact: true }).boundingBox())!
  // Keeps the pauses exact on a busy machine, which may need some seconds for this call.
  await page.clock.pauseAt(Date.now() + 10_000)
  // Five taps at the same point, 150 ms apart on the paused clock. The first closes the alert, and
  // the others arrive while it closes or shortly after.
  for (let tap = 0; tap < 5; tap++) {
    await page.mouse.click(cancel.x + cancel.width / 2, cancel.y + cancel.height / 2)
    await page.clock.runFor(150)
  }
  await page.clock.resume()

  // The delay of one second keeps the deletion running long enough for goBack to happen during it.
  await failNext(page, '/user', { method: 'DELETE', status: 500, delay: 1000 })
  await press(page, 'Delete Account')
  await press(page, 'Confirm')
  await page.goBack() // does nothing during the deletion
  await expect(page.getByRole('alert')).toContainText('Something went wrong')
  expect(await getAs(page, learner, '/api/user')).toMatchObject({ id: learner.session.user.id })

  // The server deletes the account, but the app gets no response.
  await page.route('**/api/user', async (route, request) => {
    if (request.method() !== 'DELETE') return route.fallback()
    // `fetch` passes the request on, so the account is really deleted. `abort` then drops the
    // response, and the app sees a failed request. Other methods went on unchanged above.
    await route.fetch()
    await route.abort()
  })
  // Signing out on the server fails as well, so the app has to remove the session from the device
  // by itself.
  await page.route('**/logout*', (route) => route.abort())
  await press(page, 'Delete Account')
  await press(page, 'Confirm')
  await expect(page.getByText('Already have an account?')).toBeVisible()
  await page.unrouteAll()
  await expect.poll(() => page.evaluate(() => Object.keys(localStorage).join())).not.toContain('auth-token')
  // A reload reads the stored session again, which shows that the learner is signed out for good
  // and not just on the current screen.
  await page.reload()
  await expect(page.getByText('Already have an account?')).toBeVisible()
})

test('touching the picture of the tutor keeps the chosen voice', async ({ page }) => {
  await chooseArm(page, 'control')
  await signIn(page)
  await page.goto('/settings/preferences')
  await row(page, /^Brimo's Voice/).click()
  await page.getByRole('radio', { name: 'Deep & Calm' }).click()
  const options = (await page.getByRole('radiogroup').boundingBox())!
  // Clicks 60 pixels above the list of voices, in the middle of its width.
  await page.mouse.click(options.x + options.width / 2, options.y - 60)
  await expect(page.getByRole('radio', { name: 'Deep & Calm' })).toBeChecked()
})

test('a second press of Enter does not confirm the deletion of an account', async ({ page }) => {
  await chooseArm(page, 'control')
  const learner = await signIn(page)
  await page.goto('/settings')
  await row(page, /Delete Account/).press('Enter')
  const confirmButton = page.getByRole('dialog').getByRole('button', { name: 'Confirm' })
  await confirmButton.click({ trial: true }) // waits until the sheet has stopped moving
  await page.keyboard.press('Enter')
  // Gives a wrong deletion time to take effect. Without the pause, the checks could pass before it
  // had happened.
  await page.waitForTimeout(500)
  await expect(confirmButton).toBeInViewport()
  expect(await getAs(page, learner, '/api/user')).toMatchObject({ id: learner.session.user.id })
})

for (const [arm, settings] of [
  ['test', '/new/settings'],
  ['control', '/settings'],
] as const) {
  test(`signing out in ${settings} works while the session is being renewed`, async ({ page }) => {
    await chooseArm(page, arm)
    await signIn(page)
    await page.goto(settings)
    await expect(page.getByText('Sign Out')).toBeVisible()

    // The server does not learn of the sign-out, so it still answers the renewal with a valid
    // session.
    await page.route('**/auth/v1/logout*', (route) => route.abort())
    const allowRenewal = await holdRequests(page, '**/auth/v1/token*')
    // Registered before the event that triggers it, and awaited afterwards, so that the learner
    // signs out while the renewal is certainly on its way.
    const renewal = page.waitForRequest('**/auth/v1/token*')
    await expireSession(page)
    // When the page becomes visible again, the app renews the session.
    await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange', { bubbles: true })))
    await renewal

    const readStoredKeys = () => page.evaluate(() => Object.keys(localStorage).join())
    const getStartedButton = page.getByRole('button', { name: /Get started/i })
    await page.getByText('Sign Out').click()
    await expect(getStartedButton).toBeVisible()
    expect(await readStoredKeys()).not.toContain('auth-token')

    const answer = page.waitForResponse('**/auth/v1/token*')
    allowRenewal()
    expect((await answer).ok()).toBe(true)
    // The renewal has succeeded after the sign-out. The pause gives the app time to handle the new
    // session, which it must not store, or the reload would sign the learner in again.
    await page.waitForTimeout(500)
    expect(await readStoredKeys()).not.toContain('auth-token')
    await page.reload()
    await expect(getStartedButton).toBeVisible()
  })
}

const headersOf = ({ session }: Learner) => ({ Authorization: `Bearer ${session.access_token}` })

/** Sends a GET request as this learner. */
const getAs = async (page: Page, learner: Learner, address: string) =>
  (await page.request.get(address, { headers: headersOf(learner) })).json()

async function addLanguage(page: Page, learner: Learner, language: string) {
  const headers = headersOf(learner)
  await page.request.post('/api/user/language/onboarding', { headers, data: { language, level: 1 } })
  // Adding a language by its onboarding can make it the current one, so Spanish is chosen again
  // and tests start from there.
  await page.request.patch('/api/user/language', { headers, data: { language: 'Spanish' } })
}
