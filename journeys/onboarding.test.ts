import { expect, type Page, test } from '@playwright/test'
import { type Learner, signIn } from './app.ts'
import { browserWithSpeaker } from './microphone.ts'

test.use({ launchOptions: await browserWithSpeaker({ speaks: 1, pauses: 2 }) })
test.describe.configure({ timeout: 120_000 })
test.beforeEach(async ({ page }) => void (await page.request.post('/control', { data: { tutorPace: 6 } })))

test('a new learner meets the tutor, and ends at home with a plan', async ({ page }) => {
  const calls = record(page)
  await page.goto('/new/onboarding')
  await expect(page.getByText('Hey there!')).toBeVisible()
  await page.getByTestId('onboarding-intro-start').click()

  await chooseLanguage(page, 'French')
  await expect(page.getByText("Let's enable your microphone")).toBeVisible()
  await expect(page.getByText("I'll share helpful")).toBeVisible()

  await expect(page.getByText("Okay, that's it!")).toBeVisible({ timeout: 60_000 })
  await page.getByText('Start learning').click()
  await page.getByRole('button', { name: 'Back' }).click()
  await page.getByText('Start learning').click()
  await chooseGoogleAccount(page, 'new')
  await isHome(page)

  expect(calls).toContain('GET user/plan?language=French')
  for (const call of ['POST user/plan/onboarding/generate', 'POST users', 'POST user/plan/onboarding']) {
    expect(calls.filter((made) => made === call)).toHaveLength(1)
  }
})

test('a learner who hesitates is told how far it is, and may stay or leave', async ({ page }) => {
  await silenceMicrophone(page)
  await page.goto('/new/onboarding/intro')
  await page.getByTestId('onboarding-intro-start').click()
  await chooseLanguage(page, 'French')
  const listening = page.getByText("I'm listening").first()
  await listening.waitFor({ timeout: 30_000 })
  await page.getByRole('button', { name: 'Help' }).click()
  await expect(page.getByText('Your level')).toBeVisible()
  await page.getByRole('button', { name: 'Continue' }).click()
  await expect(page.getByRole('dialog')).toBeHidden()

  await page.getByRole('button', { name: 'Close' }).click()
  await page.getByText('Keep going').click()
  await expect(listening).toBeVisible()
  await page.getByRole('button', { name: 'Close' }).click()
  await page.getByText('Leave', { exact: true }).click()
  await expect(page).toHaveURL(/language/)
})

test('an account that exists already takes on the new language', async ({ page }) => {
  const { person } = await makeLearner(page, 'returning', 'Ida Known')
  const calls = record(page)
  await talk(page, 'Italian')
  await page.getByText('Start learning').click()
  await chooseGoogleAccount(page, person.email)
  await expect(page.getByText('Building your plan')).toBeVisible()
  await isHome(page)
  expect(calls).toContain('GET user/plan?language=Italian')
  expect(calls).not.toContain('POST users')
})

test('a refused account leads back to the intro, with a word about it', async ({ page }) => {
  await talk(page, 'Italian')
  await page.getByText('Start learning').click()
  await refuseNextSignIn(page)
  await chooseGoogleAccount(page, 'new')
  await expect(page.getByRole('alert')).toContainText("Couldn't create your account")
  await expect(page).toHaveURL(/intro/)
})

test('a returning learner signs in, at the third attempt', async ({ page }) => {
  const { person } = await makeLearner(page, 'returning', 'Rolf Returning')
  await page.goto('/new/onboarding/intro')
  await page.getByText('Already have an account?').click()

  await page.getByText('Sign In With Google').click()
  await page.getByRole('alertdialog').getByText('Cancel').click()
  await expect(page.getByRole('alert')).toBeHidden()

  await refuseNextSignIn(page)
  await chooseGoogleAccount(page, person.email)
  await expect(page.getByRole('alert')).toContainText("Couldn't sign you in")

  await chooseGoogleAccount(page, person.email)
  await isHome(page)
})

test('someone with a Google account alone signs in first, and gets an account after the talk', async ({ page }) => {
  const calls = record(page)
  await page.goto('/new/onboarding/intro')
  await page.getByText('Already have an account?').click()
  await chooseGoogleAccount(page, 'new')
  await chooseLanguage(page, 'German')
  expect(calls).not.toContain('POST users')
  await page.getByText('Start learning').click({ timeout: 60_000 })
  await isHome(page)
  expect(calls.filter((call) => call === 'POST users')).toHaveLength(1)
})

test('a learner without a plan talks about the language, and gets one', async ({ page, context }) => {
  await context.grantPermissions(['microphone'])
  const { session } = await signIn(page, { kind: 'returning' })
  const showPlan = (status: 'empty' | null) =>
    page.request.post(`/control/learners/${session.user.id}/plan`, { data: { status } })
  await showPlan('empty')
  await page.goto('/')
  await startButton(page).click()
  await page.getByText('Start learning').waitFor({ timeout: 60_000 })
  await showPlan(null)
  await page.getByText('Start learning').click()
  await isHome(page)
})

/** The requests to the app's own server. */
function record(page: Page) {
  const calls: string[] = []
  page.on('request', (request) => {
    const path = request.url().match(/\/api\/(.*)/)?.[1]
    if (path) calls.push(`${request.method()} ${path}`)
  })
  return calls
}

/** The learner says nothing, so that the tutor waits. */
const silenceMicrophone = (page: Page) =>
  page.addInitScript(() => {
    navigator.mediaDevices.getUserMedia = async () => new AudioContext().createMediaStreamDestination().stream
  })

async function makeLearner(page: Page, kind: 'returning', name: string): Promise<Learner> {
  return (await page.request.post('/control/learners', { data: { kind, name } })).json()
}

async function chooseLanguage(page: Page, language: string) {
  await page.getByText(language).click()
  await page.getByRole('button', { name: 'Continue' }).click()
}

async function talk(page: Page, language: string) {
  await page.goto('/new/onboarding/intro')
  await page.getByTestId('onboarding-intro-start').click()
  await chooseLanguage(page, language)
  await page.getByText('Start learning').waitFor({ timeout: 60_000 })
}

/** For this page only: other journeys share the server. */
const refuseNextSignIn = (page: Page) =>
  page.route(
    '**/auth/v1/token?grant_type=id_token',
    (route) => route.fulfill({ status: 400, json: { code: 'bad_jwt', message: 'Refused' } }),
    { times: 1 },
  )

/** "new": someone whom Google knows and the app doesn't. */
async function chooseGoogleAccount(page: Page, email: string) {
  await page.getByText('Sign In With Google').click()
  const accounts = page.getByRole('alertdialog').getByRole('button', { name: '@' })
  await (email === 'new' ? accounts.last() : accounts.filter({ hasText: email })).click()
}

const startButton = (page: Page) => page.getByRole('button', { name: /^Start(?! learning)/ })

async function isHome(page: Page) {
  await expect(page).toHaveURL(/\/new\/home/)
  await expect(startButton(page)).toBeVisible({ timeout: 30_000 })
}
