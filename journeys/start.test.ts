import { expect, type Page, type Route, test } from '@playwright/test'
import { chooseArm, expireSession, signIn } from './app.ts'

/** Records the app's requests in order, without those for icons and analytics. */
function record(page: Page) {
  const calls: string[] = []
  page.on('request', (request) => {
    const { pathname } = new URL(request.url())
    const server = pathname.match(/^\/(?:api|backend\/rest\/v1|flags)\/(.*)/)
    if (server && !/icons|batch|i\/v0/.test(pathname)) calls.push(`${request.method()} ${server[1]}`)
  })
  return calls
}

/** Waits until the first screen shows a text. */
const stands = (page: Page) => expect(page.locator('#root')).toContainText(/\w/)

test('a first launch asks for no learner', async ({ page }) => {
  const calls = record(page)
  await page.goto('/')
  await stands(page)
  await expect(page).toHaveURL(/\/new\/onboarding/)
  expect(calls).not.toContain('GET user')
  expect(calls.indexOf('GET languages')).toBeLessThan(calls.indexOf('GET app_localizations'))
})

test('a stored learner comes back to plan, words and streak', async ({ page }) => {
  await signIn(page, { kind: 'returning' })
  const calls = record(page)
  await page.goto('/')
  await stands(page)
  await expect(page).toHaveURL(/\/new\/home/)
  expect(calls).toEqual(
    expect.arrayContaining(['GET user', 'GET user_languages', 'GET user/streak', 'GET vocab/list', 'GET user/plan']),
  )
  await expect(page.getByText('My Plan').first()).toBeVisible()
})

test('a learner is spoken to in their own language', async ({ page }) => {
  await signIn(page, { nativeLanguage: 'Spanish', language: 'French' })
  await page.goto('/')
  await expect(page.getByRole('button', { name: 'Mi plan' })).toBeInViewport()
})

test('someone without an account is signed out and can begin', async ({ page }) => {
  await signIn(page, { kind: 'recordless' })
  await page.goto('/')
  await stands(page)
  expect(await page.evaluate(() => Object.keys(localStorage).filter((key) => key.endsWith('auth-token')))).toEqual([])
})

test('a learner whose record cannot be read is told, and goes on when it can', async ({ page }) => {
  await signIn(page, { kind: 'returning' })
  await page.route('**/api/user', (route) => route.abort())
  await page.goto('/')
  await expect(page.getByText('Connection Error')).toBeVisible()
  await page.unroute('**/api/user')
  await page.getByText('Try again').click()
  await expect(page).toHaveURL(/\/new/)
  await expect(page.getByText('Connection Error')).toBeHidden()
})

test('a learner who comes back without a connection is not taken for signed out', async ({ page }) => {
  await signIn(page, { kind: 'returning' })
  await expireSession(page)
  await page.route('**/backend/**', (route) => route.abort())
  await page.goto('/')
  await expect(page.getByText('Still connecting')).toBeVisible()
  await page.unroute('**/backend/**')
  await expect(page).toHaveURL(/\/new\/home/)
})

test('the control arm sees the classic screens under the service notice', async ({ page }) => {
  await chooseArm(page, 'control')
  await signIn(page, { kind: 'returning' })
  await page.route('**/api/app-status', (route) =>
    route.fulfill({ json: { status: 'degraded', title: 'Slow voices', message: 'We are on it.' } }),
  )
  await page.goto('/')
  await expect(page.getByText('Slow voices')).toBeVisible()
  expect(new URL(page.url()).pathname).toBe('/')
})

test('an address opens its screen for a learner, and the onboarding for anybody else', async ({ page }) => {
  await page.goto('/new/streak')
  await expect(page).toHaveURL(/\/new\/onboarding/)
  await signIn(page, { kind: 'returning' })
  await page.goto('/new/streak')
  await stands(page)
  await expect(page).toHaveURL(/\/new\/streak/)
})

test('Escape does not close the alert about a required update', async ({ page }) => {
  const rules = { platform: 'android', latest_version: '99', min_supported_version: '99', update_url: 'https://store' }
  await page.route('**/app_version_config*', (route) => route.fulfill({ json: rules }))
  await page.goto('/')
  const alert = page.getByRole('alertdialog', { name: 'Update Required' })
  await expect(alert).toBeVisible()
  // By default, browsers close a dialog when Escape is pressed for the third time, although the page prevents it.
  for (let press = 0; press < 4; press++) await page.keyboard.press('Escape')
  await page.waitForTimeout(500)
  await expect(alert).toBeVisible()
})

test('a silent flag service does not hold the start', async ({ page }) => {
  await page.route('**/flags/**', () => {})
  await page.goto('/')
  await stands(page)
  await expect(page).toHaveURL(/\/new/)
})

/** The simulated responses to the first request of each URL. */
const badAnswers: [string, (route: Route) => Promise<void>][] = [
  ['an error', (route) => route.fulfill({ status: 500, json: { error: 'Fault' } })],
  ['nonsense', (route) => route.fulfill({ body: '<html>Wi-Fi sign-in</html>' })],
  ['nothing', (route) => route.abort()],
]
const screens = {
  test: [/L2/, /6\s*\/días de racha/, /17\s*Palabras nuevas/, /Regístrate en un hotel/, /Mi plan/],
  control: [/Nivel 2\W*6/, /Regístrate en un hotel/, /Hablar\W*17\W*Palabras/],
}
for (const [answer, spoil] of badAnswers) {
  for (const [arm, texts] of Object.entries(screens)) {
    test(`a start that first gets ${answer} to each request shows in the end what the server holds (${arm})`, async ({
      page,
    }) => {
      await chooseArm(page, arm)
      await signIn(page, { kind: 'returning', nativeLanguage: 'Spanish', language: 'French' })
      const times = new Map<string, number>()
      await page.route(/\/(api|backend\/rest\/v1)\//, (route, request) => {
        const { pathname } = new URL(request.url())
        times.set(pathname, (times.get(pathname) ?? 0) + 1)
        return times.get(pathname) === 1 ? spoil(route) : route.fallback()
      })
      await page.goto('/')
      for (const text of texts) await expect(page.locator('#root')).toContainText(text)
      // The app must also load data that only other screens show.
      for (const path of ['/api/user/preferences', '/backend/rest/v1/user_notification_settings'])
        await expect.poll(() => times.get(path)).toBeGreaterThan(1)
    })
  }
}
