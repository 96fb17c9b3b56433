import { expect, type Page, test } from '@playwright/test'
import { type Learner, readBack, SOMEONE_NEW, signIn, signInWithGoogle } from './app.ts'
import { browserWithSpeaker, quietSpeaker } from './microphone.ts'
import { countTutors } from './tutors.ts'

test.use({ launchOptions: await browserWithSpeaker({ speaks: 1, pauses: 2 }) })
test.describe.configure({ timeout: 120_000 })
test.beforeEach(async ({ page }) => void (await page.request.post('/control', { data: { tutorPace: 6 } })))

test('a new learner meets the tutor, and ends at home with a plan', async ({ page }) => {
  const calls = record(page)
  await page.goto('/new/onboarding')
  await expect(page.getByText('Hey there!')).toBeVisible()
  const launch = await countTutors(page)
  await page.getByTestId('onboarding-intro-start').click()

  await page.getByText('French').click()
  await expect(page.getByRole('button', { name: 'Continue' })).toBeVisible()
  expect(await launch.stop()).toEqual([1])
  await page.getByRole('button', { name: 'Continue' }).click()
  await expect(page.getByText("Let's enable your microphone")).toBeVisible()
  await expect(page.getByText("I'll share helpful")).toBeVisible()

  await expect(page.getByText("I'm listening").first()).toBeVisible()
  const talk = await countTutors(page)
  await expect(page.getByText("Okay, that's it!")).toBeVisible({ timeout: 60_000 })
  expect(await talk.stop()).toEqual([1])
  await page.getByText('Start learning').click()
  await expect(page.getByText('Create an account')).toBeVisible()
  await page.getByRole('button', { name: 'Back' }).click()
  await page.getByText('Start learning').click()
  await signInWithGoogle(page, SOMEONE_NEW)
  await isHome(page)

  expect(calls).toContain('GET user/plan?language=French')
  for (const call of ['POST user/plan/onboarding/generate', 'POST users', 'POST user/plan/onboarding']) {
    expect(calls.filter((made) => made === call)).toHaveLength(1)
  }
})

test('a learner who hesitates is told how far it is, and may stay or leave', async ({ page }) => {
  await quietSpeaker(page)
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

test('a talk that is over outlives a reload, but not the choice of another language', async ({ page }) => {
  await talk(page, 'Italian')
  await page.reload()
  await expect(page.getByText('Order in cafés')).toBeVisible()

  await page.goto('/new/onboarding/intro')
  await page.getByTestId('onboarding-intro-start').click()
  await chooseLanguage(page, 'French')
  await expect(page.getByText("I'm listening").first()).toBeVisible()
  await expect(page.getByText('Order in cafés')).toBeHidden()
})

test('an account that exists already takes on the new language', async ({ page }) => {
  const { person } = await makeLearner(page, 'returning', 'Ida Known')
  const calls = record(page)
  await talk(page, 'Italian')
  await page.route('**/user/language/onboarding', (route) => route.fulfill({ status: 500, json: {} }), { times: 1 })
  await page.getByText('Start learning').click()
  await signInWithGoogle(page, person.email)
  await expect(page.getByRole('alert')).toContainText("Couldn't create your account")
  await page.getByText('Start learning').click()
  await signInWithGoogle(page, person.email)
  await expect(page.getByText('Building your plan')).toBeVisible()
  await isHome(page)
  expect(calls).toContain('GET user/plan?language=Italian')
  expect(calls).not.toContain('POST users')
})

test('a sign-up that fails, again and again, costs no second talk', async ({ page }) => {
  test.setTimeout(240_000)
  const addresses: string[] = []
  page.on('framenavigated', (frame) => addresses.push(frame.url()))
  await talk(page, 'Italian')
  const tryWith = async (choice: string) => {
    await page.getByText('Start learning').click()
    await signInWithGoogle(page, choice)
  }
  const isTold = async () => {
    await expect(page.getByText('Order in cafés')).toBeVisible()
    await expect(page.getByRole('alert')).toContainText("Couldn't create your account")
    await page.getByRole('alert').click()
  }
  addresses.length = 0

  // The plan cannot be generated, and the creation of the account is already waiting for it.
  await page.route('**/user/plan/onboarding/generate', (route) => route.fulfill({ status: 500, json: {} }))
  const chosen = page.waitForRequest((request) => /google$/.test(request.url()) && request.method() === 'POST')
  await tryWith(SOMEONE_NEW)
  await isTold()
  await page.unrouteAll()

  await refuseNextGoogleAccount(page)
  await tryWith('ana@example.com')
  await isTold()

  await tryWith((await chosen).postDataJSON().email)
  await isHome(page)
  expect(addresses.filter((address) => /splash|onboarding\/intro/.test(address))).toEqual([])
  const { insights } = await readBack(page, '/api/user/plan?language=Italian')
  expect(insights).toMatchObject([{ title: 'Order in cafés' }])
})

for (const [whose, kind] of [
  ['somebody new', undefined],
  ['a Google account without a record', 'recordless'],
  ['a known learner', 'returning'],
] as const)
  test(`the sign-up of ${whose} outlives a slow server, and that they leave meanwhile`, async ({ page }) => {
    test.setTimeout(180_000)
    const known = kind && (await makeLearner(page, kind, `Lea ${kind}`))
    const calls = record(page)
    await talk(page, 'Italian', '/')
    await page.getByText('Start learning').click()
    await slowDown(page, ['/users', '/user/language/onboarding', '/user/plan/onboarding'], 6000)
    await signInWithGoogle(page, known?.person.email ?? SOMEONE_NEW)
    await expect(page.getByText('Building your plan')).toBeVisible()
    await expect.poll(() => calls).toContain('POST user/language/onboarding')
    await page.goBack()
    await expect(page).toHaveURL('about:blank') // not the first steps of the onboarding
    await page.goForward()
    await isHome(page)
    const { insights } = await readBack(page, '/api/user/plan?language=Italian')
    expect(insights).toMatchObject([{ title: 'Order in cafés' }])
  })

test('a returning learner signs in, at the third attempt', async ({ page }) => {
  const { person } = await makeLearner(page, 'returning', 'Rolf Returning')
  await page.goto('/new/onboarding/intro')
  await page.getByText('Already have an account?').click()

  await signInWithGoogle(page, 'Cancel')
  await expect(page.getByRole('alert')).toBeHidden()

  await refuseNextGoogleAccount(page)
  await signInWithGoogle(page, 'ana@example.com')
  await expect(page.getByRole('alert')).toContainText("Couldn't sign you in")

  await signInWithGoogle(page, person.email)
  await isHome(page)
})

test('someone with a Google account alone signs in first, and gets an account after the talk', async ({ page }) => {
  const calls = record(page)
  await page.goto('/new/onboarding/intro')
  await page.getByText('Already have an account?').click()
  await signInWithGoogle(page, SOMEONE_NEW)
  await chooseLanguage(page, 'German')
  expect(calls).not.toContain('POST users')
  await endTalk(page)
  await page.getByText('Start learning').click()
  await isHome(page)
  await expect.poll(() => calls.filter((call) => call === 'POST users')).toHaveLength(1)
})

test('a learner without a plan talks about the language, and gets one', async ({ page, context }) => {
  await context.grantPermissions(['microphone'])
  const { session } = await signIn(page, { kind: 'returning' })
  const showPlan = (status: 'empty' | null) =>
    page.request.post(`/control/learners/${session.user.id}/plan`, { data: { status } })
  await showPlan('empty')
  await page.goto('/')
  const talked = endTalk(page)
  await startButton(page).click()
  await talked
  await showPlan(null)
  await page.getByText('Start learning').click()
  await isHome(page)
})

/** Delays requests of all learners, because the sandbox does not know the new one yet. */
async function slowDown(page: Page, paths: string[], delay: number) {
  for (const path of paths) await page.request.post('/control/faults', { data: { path, delay } })
}

/** Records the requests to the app's own API. */
function record(page: Page) {
  const calls: string[] = []
  page.on('request', (request) => {
    const path = request.url().match(/\/api\/(.*)/)?.[1]
    if (path) calls.push(`${request.method()} ${path}`)
  })
  return calls
}

async function makeLearner(page: Page, kind: 'recordless' | 'returning', name: string): Promise<Learner> {
  return (await page.request.post('/control/learners', { data: { kind, name } })).json()
}

async function chooseLanguage(page: Page, language: string) {
  await page.getByText(language).click()
  await page.getByRole('button', { name: 'Continue' }).click()
}

/** Completes the onboarding up to the first plan. The learner says nothing. */
async function talk(page: Page, language: string, start = '/new/onboarding/intro') {
  await page.goto(start)
  await page.getByTestId('onboarding-intro-start').click()
  await chooseLanguage(page, language)
  await endTalk(page)
}

/** Waits for the talk with the tutor and completes it. Call this before the talk begins. */
async function endTalk(page: Page) {
  const created = await page.waitForResponse(/\/api\/onboarding(\/language)?$/)
  await page.getByText("I'm listening").first().waitFor({ timeout: 30_000 })
  const result = { goal: 'Travel', level: 2, insights: [{ title: 'Order in cafés', description: 'Without a menu.' }] }
  const message = { type: 'router_done', data: { mode: 'onboarding', reason: 'complete', applied: true, result } }
  const { id } = await created.json()
  await page.request.post('/control/room', { data: { action: 'send', conversation: id, message } })
  await expect(page.getByText('Order in cafés')).toBeVisible({ timeout: 30_000 })
}

/** The server rejects the Google account that is chosen next. */
const refuseNextGoogleAccount = (page: Page) =>
  page.route(
    '**/control/google',
    (route, request) =>
      route.continue(request.method() === 'POST' ? { postData: { ...request.postDataJSON(), rejected: true } } : {}),
    { times: 2 }, // one loads the accounts, one sends the choice
  )

const startButton = (page: Page) => page.getByRole('button', { name: /^Start(?! learning)/ })

async function isHome(page: Page) {
  await expect(page).toHaveURL(/\/new\/home/)
  await expect(startButton(page)).toBeVisible({ timeout: 30_000 })
}
