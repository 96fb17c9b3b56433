/*
 * Tests what happens between opening a URL and the first usable screen: which requests are sent,
 * which screen a visitor gets, and how the app copes with failures. A test first prepares the
 * learner, the arm and any simulated responses, and then calls `goto`, because these must be in
 * place when the app starts. Most checks wait for a text or a URL, and recordRequests collects the
 * requests for tests that look at what was loaded.
 */
import { expect, type Page, type Route, test } from '@playwright/test'
import { chooseArm, expireSession, signIn } from './app.ts'

/** Records the app's requests in order, without those for icons and analytics. */
function recordRequests(page: Page) {
  // The caller gets this same array, and it keeps growing while the page loads. So it should be
  // read after waiting for the screen.
  const calls: string[] = []
  page.on('request', (request) => {
    const { pathname } = new URL(request.url())
    // Keeps the part after the prefix, without the query: both `/api/user/plan` and
    // `/backend/rest/v1/user_languages?x=1` are shortened, to `GET user/plan` and `GET
    // user_languages`. Other paths, such as scripts, do not match.
    const server = pathname.match(/^\/(?:api|backend\/rest\/v1|flags)\/(.*)/)
    if (server && !/icons|batch|i\/v0/.test(pathname)) calls.push(`${request.method()} ${server[1]}`)
  })
  return calls
}

/** Waits until the first screen shows a text. */
const expectScreen = (page: Page) => expect(page.locator('#root')).toContainText(/\w/)

test('the first launch does not request an account', async ({ page }) => {
  const calls = recordRequests(page)
  await page.goto('/')
  await expectScreen(page)
  await expect(page).toHaveURL(/\/new\/onboarding/)
  expect(calls).not.toContain('GET user')
  // Compares the first occurrence of each: the list of languages is requested before the texts of
  // one language.
  expect(calls.indexOf('GET languages')).toBeLessThan(calls.indexOf('GET app_localizations'))
})

test('a signed-in learner’s plan, words and streak are loaded', async ({ page }) => {
  await signIn(page, { kind: 'returning' })
  const calls = recordRequests(page)
  await page.goto('/')
  await expectScreen(page)
  await expect(page).toHaveURL(/\/new\/home/)
  // arrayContaining ignores the order and any further requests, so the start may load more than
  // this.
  expect(calls).toEqual(
    expect.arrayContaining(['GET user', 'GET user_languages', 'GET user/streak', 'GET vocab/list', 'GET user/plan']),
  )
  await expect(page.getByText('My Plan').first()).toBeVisible()
})

test('the app is shown in the learner’s native language', async ({ page }) => {
  await signIn(page, { nativeLanguage: 'Spanish', language: 'French' })
  await page.goto('/')
  await expect(page.getByRole('button', { name: 'Mi plan' })).toBeInViewport()
})

test('someone who signed in without an account is signed out', async ({ page }) => {
  await signIn(page, { kind: 'recordless' })
  await page.goto('/')
  await expectScreen(page)
  expect(await page.evaluate(() => Object.keys(localStorage).filter((key) => key.endsWith('auth-token')))).toEqual([])
})

test('a learner sees an error if the account cannot be loaded, and can try again', async ({ page }) => {
  await signIn(page, { kind: 'returning' })
  await page.route('**/api/user', (route) => route.abort())
  await page.goto('/')
  await expect(page.getByText('Connection Error')).toBeVisible()
  // The block must be lifted before the button is pressed, or the second attempt would fail like
  // the first.
  await page.unroute('**/api/user')
  await page.getByText('Try again').click()
  await expect(page).toHaveURL(/\/new/)
  await expect(page.getByText('Connection Error')).toBeHidden()
})

test('a learner who starts the app without a connection stays signed in', async ({ page }) => {
  await signIn(page, { kind: 'returning' })
  // With an expired session and no backend, the app can neither use nor renew the session. It must
  // wait and not treat this as a sign-out.
  await expireSession(page)
  await page.route('**/backend/**', (route) => route.abort())
  await page.goto('/')
  await expect(page.getByText('Still connecting')).toBeVisible()
  await page.unroute('**/backend/**')
  // Nothing is pressed here: the app has to notice by itself that the connection is back.
  await expect(page).toHaveURL(/\/new\/home/)
})

test('learners in the control arm see the classic screens, and a message about server problems', async ({ page }) => {
  await chooseArm(page, 'control')
  await signIn(page, { kind: 'returning' })
  await page.route('**/api/app-status', (route) =>
    route.fulfill({ json: { status: 'degraded', title: 'Slow voices', message: 'We are on it.' } }),
  )
  await page.goto('/')
  await expect(page.getByText('Slow voices')).toBeVisible()
  // Compares the whole path, because the new screens have paths that start with `/new`.
  expect(new URL(page.url()).pathname).toBe('/')
})

test('a URL opens its screen for learners, and the onboarding for everybody else', async ({ page }) => {
  await page.goto('/new/streak')
  await expect(page).toHaveURL(/\/new\/onboarding/)
  // The same URL is opened twice, and the sign-in between the two visits is what changes the
  // result.
  await signIn(page, { kind: 'returning' })
  await page.goto('/new/streak')
  await expectScreen(page)
  await expect(page).toHaveURL(/\/new\/streak/)
})

for (const arm of ['test', 'control']) {
  test(`a URL without a screen opens the first screen (${arm})`, async ({ page }) => {
    await chooseArm(page, arm)
    await page.goto('/no/such/screen')
    await expectScreen(page)
    await signIn(page)
    await page.goto('/no/such/screen')
    await expectScreen(page)
  })
}

test('Escape does not close the alert about a required update', async ({ page }) => {
  const rules = { platform: 'android', latest_version: '99', min_supported_version: '99', update_url: 'https://store' }
  await page.route('**/app_version_config*', (route) => route.fulfill({ json: rules }))
  await page.goto('/')
  const alert = page.getByRole('alertdialog', { name: 'Update Required' })
  await expect(alert).toBeVisible()
  // By default, browsers close a dialog when Escape is pressed for the third time, although the page prevents it.
  for (let press = 0; press < 4; press++) await page.keyboard.press('Escape')
  // A closing alert could still be visible for a moment, so the last check waits half a second.
  await page.waitForTimeout(500)
  await expect(alert).toBeVisible()
})

test('the app starts even if the feature flags do not load', async ({ page }) => {
  // The empty handler never answers, so the requests stay pending and do not fail. This is the
  // harder case, as the app gets no error to react to.
  await page.route('**/flags/**', () => {})
  await page.goto('/')
  await expectScreen(page)
  await expect(page).toHaveURL(/\/new/)
})

/** The simulated responses to the first request of each URL. */
const badResponses: [string, (route: Route) => Promise<void>][] = [
  ['a server error', (route) => route.fulfill({ status: 500, json: { error: 'Fault' } })],
  ['an invalid response', (route) => route.fulfill({ body: '<html>Wi-Fi sign-in</html>' })],
  ['a lost connection', (route) => route.abort()],
]
/**
 * The texts of the first screen in each arm, in Spanish because that is the learner's native
 * language below. They include the streak and the number of words, so a screen that appears
 * without its data does not pass.
 */
const screens = {
  test: [/L2/, /6\s*\/días de racha/, /22\s*Palabras nuevas/, /Regístrate en un hotel/, /Mi plan/],
  control: [/Nivel 2\W*6/, /Regístrate en un hotel/, /Hablar\W*22\W*Palabras/],
}
for (const [fault, respondBadly] of badResponses) {
  for (const [arm, texts] of Object.entries(screens)) {
    test(`the start repeats every request that fails because of ${fault} (${arm})`, async ({ page }) => {
      await chooseArm(page, arm)
      await signIn(page, { kind: 'returning', nativeLanguage: 'Spanish', language: 'French' })
      const requestCounts = new Map<string, number>()
      await page.route(/\/(api|backend\/rest\/v1)\//, (route, request) => {
        const { pathname } = new URL(request.url())
        // Counts by path without the query. The first request of a path gets the bad response and
        // the second goes through, so requests that differ just in their query share one failure.
        requestCounts.set(pathname, (requestCounts.get(pathname) ?? 0) + 1)
        return requestCounts.get(pathname) === 1 ? respondBadly(route) : route.fallback()
      })
      await page.goto('/')
      // Each text depends on data or translations that had to be requested again, so it appears
      // only if the app has repeated the request.
      for (const text of texts) await expect(page.locator('#root')).toContainText(text)
      // The app must also load data that only other screens show.
      for (const path of ['/api/user/preferences', '/backend/rest/v1/user_notification_settings'])
        await expect.poll(() => requestCounts.get(path)).toBeGreaterThan(1)
    })
  }
}

test('a learner can try again if a script of the start cannot be loaded', async ({ page }) => {
  // `times: 1` aborts a single script and lets later requests pass, so that "Try again" can
  // succeed.
  await page.route('**/_expo/static/js/web/*.js', (route) => route.abort(), { times: 1 })
  await page.goto('/')
  await page.getByRole('button', { name: 'Try again' }).click()
  await expect(page.getByRole('button', { name: 'Get started' })).toBeVisible()
})
