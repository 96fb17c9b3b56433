/*
 * Takes newcomers and returning learners through the onboarding: the greeting, the choice of a
 * language, the talk with the tutor, the sign-in with Google and the home. No test needs a real
 * conversation to reach a plan, because `completeTalk` sends the app the message with the talk's
 * result, whose insight "Order in cafés" later shows whether that result was kept. Several tests
 * make requests fail, hang or arrive late, and then check that the learner still reaches the home.
 * `recordRequests` must be called before the steps whose API calls a test wants to see.
 */
import { expect, type Page, test } from '@playwright/test'
import {
  getAsLearner,
  holdRequests,
  isGoogleChoice,
  type Learner,
  NEW_GOOGLE_ACCOUNT,
  signIn,
  signInWithGoogle,
} from './app.ts'
import { launchOptionsWithSpeech, replaceMicrophone } from './microphone.ts'
import { countTutors } from './tutors.ts'

// One second of speech and two of silence make a loop of three seconds, half as long as the
// default one of six. Tests that call `replaceMicrophone` don't hear this recording, because the
// page's `getUserMedia` is replaced.
test.use({ launchOptions: await launchOptionsWithSpeech({ speechSeconds: 1, silenceSeconds: 2 }) })
// Runs before a test opens its first page, so the pace is set when the first tutor begins. `void`
// drops the response, which the hook has no use for.
test.beforeEach(async ({ page }) => void (await page.request.post('/control', { data: { tutorPace: 6 } })))

test('a new learner talks with the tutor, signs up and gets a plan', async ({ page }) => {
  // Listens before the first navigation, because the list contains just the requests made after
  // this call.
  const calls = recordRequests(page)
  await page.goto('/new/onboarding')
  await expect(page.getByText('Hey there!')).toBeVisible()
  const tutorsAtLaunch = await countTutors(page)
  await page.getByTestId('onboarding-intro-start').click()

  await page.getByText('French').click()
  await expect(page.getByRole('button', { name: 'Continue' })).toBeVisible()
  expect(await tutorsAtLaunch.stop()).toEqual([1])
  const briefTexts = ["Let's enable your microphone", "I'll share helpful", "Okay, that's it!"]
  // Starts the three waits before Continue is clicked, since each text may be gone before a later
  // wait could see it. They run side by side and are collected with `allSeen`.
  const allSeen = Promise.all(briefTexts.map((text) => waitForBriefText(page, text)))
  await page.getByRole('button', { name: 'Continue' }).click()
  await expect(page.getByText("I'm listening").first()).toBeVisible()
  const tutorsInTalk = await countTutors(page)
  await allSeen
  expect(await tutorsInTalk.stop()).toEqual([1])
  await page.getByText('Start learning').click()
  await expect(page.getByText('Create an account')).toBeVisible()
  // The learner goes back before Google has answered.
  const letGoogleAnswer = await holdRequests(page, '**/control/google', 'POST')
  // Set up before the held request is released, so the late answer can't slip past.
  const lateAccount = page.waitForResponse((response) => isGoogleChoice(response.request()))
  await signInWithGoogle(page, NEW_GOOGLE_ACCOUNT)
  await page.getByRole('button', { name: 'Back' }).click()
  letGoogleAnswer()
  // The second attempt begins after the answer to the abandoned one has arrived. Without this
  // wait, the two could overlap in a different way on each run.
  await lateAccount
  await page.getByText('Start learning').click()
  await signInWithGoogle(page, NEW_GOOGLE_ACCOUNT)
  await expectHome(page)

  const fullName = expect.stringMatching(/^Alex \w+$/) // from the Google account
  expect(await getAsLearner(page, '/api/user')).toMatchObject({ full_name: fullName })
  expect(calls).toContain('GET user/plan?language=French')
  // Two choices of an account were made, but each of these calls may appear just once. A sign-up
  // that continued after Back would show up here as a second call.
  for (const call of ['POST user/plan/onboarding/generate', 'POST users', 'POST user/plan/onboarding']) {
    expect(calls.filter((made) => made === call)).toHaveLength(1)
  }
})

test('a learner sees the progress of the onboarding talk, and can stay or leave', async ({ page }) => {
  // Must come before `goto`, because the script that replaces the microphone runs when a page
  // loads. The learner stays silent, so the talk doesn't move on while the test opens and closes
  // the sheets.
  await replaceMicrophone(page)
  await page.goto('/new/onboarding/intro')
  await page.getByTestId('onboarding-intro-start').click()
  await chooseLanguage(page, 'French')
  const listening = page.getByText("I'm listening").first()
  await listening.waitFor()
  await page.getByRole('button', { name: 'Help' }).click()
  await expect(page.getByText('Your level')).toBeVisible()
  await page.getByRole('button', { name: 'Continue' }).click()
  await expect(page.getByRole('dialog')).toBeHidden()

  await page.getByRole('button', { name: 'Close' }).click()
  await page.getByText('Keep going').click()
  // The talk must still be there after "Keep going". The second Close then opens the same question
  // again, this time to leave.
  await expect(listening).toBeVisible()
  await page.getByRole('button', { name: 'Close' }).click()
  await page.getByText('Leave', { exact: true }).click()
  await expect(page).toHaveURL(/language/)
})

test('the result of the talk is kept after Back or a reload, but not after choosing another language', async ({
  page,
}) => {
  await reachFirstPlan(page, 'Italian')
  await page.getByRole('button', { name: 'Back' }).click()
  await page.getByText('Keep going').click()
  // The result must survive the reload: no second talk is completed before its insight is expected
  // again.
  await page.reload()
  await expect(page.getByText('Order in cafés')).toBeVisible()

  await page.goto('/new/onboarding/intro')
  await page.getByTestId('onboarding-intro-start').click()
  await chooseLanguage(page, 'French')
  // Waits for the new talk first. `toBeHidden` also passes on a page that has not drawn anything
  // yet, so the next check would prove nothing without this one.
  await expect(page.getByText("I'm listening").first()).toBeVisible()
  await expect(page.getByText('Order in cafés')).toBeHidden()
})

test('a newcomer who refuses the microphone and reloads the page can go back without another greeting', async ({
  page,
}) => {
  await page.addInitScript(() => {
    // Refuses the first request. After the reload, the question stays open.
    navigator.mediaDevices.getUserMedia = () => {
      // The script runs again after the reload, which would reset a variable. `sessionStorage`
      // outlasts a reload in the same tab, so the first call finds nothing and is refused, and a
      // call after the reload finds "true" and gets a promise that never settles.
      const isFirst = !sessionStorage.getItem('refused')
      sessionStorage.setItem('refused', 'true')
      return isFirst ? Promise.reject(new DOMException('', 'NotAllowedError')) : new Promise(() => {})
    }
  })
  await page.goto('/')
  await expect(page.getByText('Hey there!')).toBeVisible()
  await page.getByTestId('onboarding-intro-start').click()
  await chooseLanguage(page, 'French')
  await expect(page.getByRole('dialog', { name: "Let's enable your microphone" })).toBeVisible()
  await page.reload()
  await page.getByRole('button', { name: 'Close' }).click()
  const greeting = page.getByText('Hey there!')
  // Waits until either the button or the greeting shows, so the check below looks at a page that
  // is already drawn.
  await expect(page.getByTestId('onboarding-intro-start').or(greeting)).toBeVisible()
  expect(await greeting.isVisible()).toBe(false) // don't wait until it has ended
})

test('a learner whose sign-in fails can talk first, and then add the language to their account', async ({ page }) => {
  const { person } = await createLearner(page, 'returning', 'Ida Known')
  const calls = recordRequests(page)
  await page.goto('/new/onboarding/intro')
  // The pattern has to match the whole address, so it covers `/api/user` but not `/api/users` or
  // `/api/user/plan`. The sign-in fails because of it, while other calls get through.
  await page.route('**/api/user', (route) => route.fulfill({ status: 500, json: {} }))
  await page.getByText('Already have an account?').click()
  await signInWithGoogle(page, person.email)
  await expect(page.getByRole('alert')).toContainText("Couldn't sign you in")
  await page.keyboard.press('Escape')
  await page.getByTestId('onboarding-intro-start').click()
  await page.getByText('Italian').click()
  await page.unroute('**/api/user') // a sign-in that is still running would end now
  await page.getByRole('button', { name: 'Continue' }).click()
  await completeTalk(page)
  // The first plan is only for new accounts, so its failure does not matter here.
  await page.route('**/user/plan/onboarding/generate', (route) => route.fulfill({ status: 500, json: {} }))
  // Fails once, so the first sign-up ends with an error and the next one gets past this step. It
  // then meets the single failure of the plan set up below, which "Try again" overcomes.
  await page.route('**/user/language/onboarding', (route) => route.fulfill({ status: 500, json: {} }), { times: 1 })
  await page.getByText('Start learning').click()
  await signInWithGoogle(page, person.email)
  await expect(page.getByRole('alert')).toContainText("Couldn't create your account")
  await page.route('**/user/plan/generate', (route) => route.fulfill({ status: 500, json: {} }), { times: 1 })
  await page.getByText('Start learning').click()
  await signInWithGoogle(page, person.email)
  await expect(page.getByText("Couldn't build your plan").first()).toBeVisible()
  await page.getByRole('button', { name: 'Try again' }).click()
  await expectHome(page)
  expect(calls).toContain('GET user/plan?language=Italian')
  // The account exists already, so the language must be added to it and no new account created, in
  // spite of the failed attempts.
  expect(calls).not.toContain('POST users')
})

test('a learner can repeat a failed sign-up without a second talk', async ({ page }) => {
  const addresses: string[] = []
  page.on('framenavigated', (frame) => addresses.push(frame.url()))
  await reachFirstPlan(page, 'Italian')
  const signUpWith = async (choice: string) => {
    await page.getByText('Start learning').click()
    await signInWithGoogle(page, choice)
  }
  const expectError = async () => {
    await expect(page.getByText('Order in cafés')).toBeVisible()
    await expect(page.getByRole('alert')).toContainText("Couldn't create your account")
    await page.getByRole('alert').click()
  }
  // Drops the addresses visited so far, because `reachFirstPlan` itself opens the intro. From here
  // on, a visit to the splash or the intro means that the learner was sent back to the beginning.
  addresses.length = 0

  // The plan cannot be generated, and the creation of the account is already waiting for it.
  await page.route('**/user/plan/onboarding/generate', (route) => route.fulfill({ status: 500, json: {} }))
  // Resolves with the first account choice and keeps it. Its body holds the email of the new
  // account, which the later attempts need to choose the same account again.
  const accountChoice = page.waitForRequest(isGoogleChoice)
  await signUpWith(NEW_GOOGLE_ACCOUNT)
  await expectError()
  // Removes the failing route, so that the next attempt fails for its own reason, the refused
  // account.
  await page.unrouteAll()

  await refuseNextGoogleAccount(page)
  await signUpWith('ana@example.com')
  await expectError()

  // The app is closed during the sign-up, and the next start can't complete it either.
  const { email } = (await accountChoice).postDataJSON()
  let requests = 0
  // The first request makes `++requests > 1` false (1 > 1), so the handler does nothing and the
  // request stays pending until the reload. The second one (2 > 1) gets a 500, which makes the
  // attempt after the reload fail too.
  await page.route('**/user/language/onboarding', (route) => ++requests > 1 && route.fulfill({ status: 500, json: {} }))
  const accountCreation = page.waitForRequest('**/user/language/onboarding')
  await signUpWith(email)
  // Without this wait, the reload could come before the sign-up has sent its request, and there
  // would be nothing to interrupt.
  await accountCreation
  await page.reload()
  await expectError()
  await page.unrouteAll()
  await page.reload()

  await signUpWith(email)
  await expectHome(page)
  expect(addresses.filter((address) => /splash|onboarding\/intro/.test(address))).toEqual([])
  // The plan in the account must hold the insight from the only talk, which shows that the failed
  // attempts didn't lose it.
  const { insights } = await getAsLearner(page, '/api/user/plan?language=Italian')
  expect(insights).toMatchObject([{ title: 'Order in cafés' }])
})

test('a learner can repeat a sign-up after the server’s response was lost', async ({ page }) => {
  await reachFirstPlan(page, 'Italian')
  await page.getByText('Start learning').click()
  const accountChoice = page.waitForRequest(isGoogleChoice)
  await page.route(
    '**/auth/v1/token*',
    async (route) => {
      // `fetch` passes the request on to the server, and `abort` then hides the answer from the
      // app. With `times: 1`, the repeated sign-up gets its response normally.
      await route.fetch() // the server links the Google account, but its response is lost
      await route.abort()
    },
    { times: 1 },
  )
  await signInWithGoogle(page, NEW_GOOGLE_ACCOUNT)
  await expect(page.getByRole('alert')).toContainText("Couldn't create your account")
  const { email } = (await accountChoice).postDataJSON()
  await page.getByText('Start learning').click()
  await signInWithGoogle(page, email)
  await expectHome(page)
})

for (const [whose, kind] of [
  ['a new learner', undefined],
  ['a Google account without a record', 'recordless'],
  ['a known learner', 'returning'],
] as const)
  test(`the sign-up of ${whose} completes on a slow server, even if they leave the page`, async ({ page }) => {
    // Without a `kind`, this is undefined and no learner is created. The sign-in below then falls
    // back to `NEW_GOOGLE_ACCOUNT`.
    const existingLearner = kind && (await createLearner(page, kind, `Lea ${kind}`))
    // Gives the known learner a name that differs from the one in the Google account. If the
    // sign-up overwrote it, the last check would find "Lea" and not "Leanne".
    if (kind === 'returning') {
      const headers = { Authorization: `Bearer ${existingLearner?.session.access_token}` }
      await page.request.patch('/api/user', { headers, data: { display_name: 'Leanne' } })
    }
    const calls = recordRequests(page)
    // Starts at `/`, and the test later expects `about:blank` one step back. This fails if the
    // onboarding leaves its own steps in the history.
    await reachFirstPlan(page, 'Italian', '/')
    await page.getByText('Start learning').click()
    // Set after the talk and before the sign-in, so the six seconds hit the requests of the
    // sign-up. They leave time to go back while these are still running.
    await delayForAll(page, ['/users', '/user/language/onboarding', '/user/plan/onboarding'], 6000)
    await signInWithGoogle(page, existingLearner?.person.email ?? NEW_GOOGLE_ACCOUNT)
    await expect(page.getByText('Building your plan')).toBeVisible()
    // `calls` keeps growing, so it can be polled. The learner must not leave before this request
    // has gone out, or the test would not cover an interrupted sign-up.
    await expect.poll(() => calls).toContain('POST user/language/onboarding')
    await page.goBack()
    await expect(page).toHaveURL('about:blank') // not the first steps of the onboarding
    await page.goForward()
    await expectHome(page)
    // Polls, because a delayed request from before the reload can replace the plan, which takes some seconds.
    const readPlan = () => getAsLearner(page, '/api/user/plan?language=Italian')
    await expect.poll(readPlan).toMatchObject({ insights: [{ title: 'Order in cafés' }] })
    // "Lea" is the name in the Google account. It must not replace the name that a known learner has chosen.
    const { display_name } = await getAsLearner(page, '/api/user')
    if (existingLearner) expect(display_name).toBe(kind === 'returning' ? 'Leanne' : 'Lea')
  })

test('a returning learner signs in after a cancelled and a failed attempt', async ({ page }) => {
  const { person } = await createLearner(page, 'returning', 'Rolf Returning')
  await page.goto('/new/onboarding/intro')
  await page.getByText('Already have an account?').click()

  await signInWithGoogle(page, 'Cancel')
  // Cancelling is the learner's own choice and must not be reported as an error, unlike the
  // refused account below.
  await expect(page.getByRole('alert')).toBeHidden()

  await refuseNextGoogleAccount(page)
  await signInWithGoogle(page, 'ana@example.com')
  await expect(page.getByRole('alert')).toContainText("Couldn't sign you in")

  // On a slow connection, the learner closes the sheet and forgets the sign-in.
  const letServerAnswer = await holdRequests(page, '**/auth/v1/token*')
  await signInWithGoogle(page, person.email)
  await page.keyboard.press('Escape')
  await expect(page.getByRole('dialog')).toBeHidden()
  await page.getByTestId('onboarding-intro-start').click()
  // Closing the sheet did not stop the sign-in: the app shows that it is still running, and goes
  // to the home once the answer arrives.
  await expect(page.getByText('Signing In')).toBeVisible()
  letServerAnswer()
  await expectHome(page)
})

test('someone who signs in without an account gets one after the talk', async ({ page }) => {
  const calls = recordRequests(page)
  await page.goto('/new/onboarding/intro')
  await page.getByText('Already have an account?').click()
  await signInWithGoogle(page, NEW_GOOGLE_ACCOUNT)
  await chooseLanguage(page, 'German')
  // The sign-in alone must not create an account. Checked before the talk, because the sign-up
  // after it makes exactly this call.
  expect(calls).not.toContain('POST users')
  await completeTalk(page)
  await page.route('**/api/user', (route) => route.abort(), { times: 1 }) // the connection is lost for a moment
  await page.getByText('Start learning').click()
  await expectHome(page)
  await expect.poll(() => calls.filter((call) => call === 'POST users')).toHaveLength(1)
  expect(await getAsLearner(page, '/api/user')).toMatchObject({ display_name: 'Alex' })
})

test('a learner without a plan gets one after a talk', async ({ page, context }) => {
  await context.grantPermissions(['microphone'])
  const { session } = await signIn(page, { kind: 'returning' })
  const setPlanStatus = (status: 'empty' | null) =>
    page.request.post(`/control/learners/${session.user.id}/plan`, { data: { status } })
  await setPlanStatus('empty')
  await page.goto('/')
  // Not awaited here, because `completeTalk` must already listen when the click creates the
  // conversation. Awaiting it before the click would wait forever for a talk that has not begun.
  const talkCompleted = completeTalk(page)
  await startButton(page).click()
  await talkCompleted
  await setPlanStatus(null)
  await page.getByText('Start learning').click()
  await expectHome(page)
})

/** Waits for a text that soon disappears. Call this before it appears. Unlike `expect`, this checks every frame. */
const waitForBriefText = (page: Page, text: string) =>
  page.waitForFunction((text) => document.body.textContent?.includes(text), text)

/** Delays requests of all learners, because the sandbox does not know the new one yet. */
async function delayForAll(page: Page, paths: string[], delay: number) {
  // Each fault is confirmed before the next is sent, so all of them are in place when the caller
  // continues.
  for (const path of paths) await page.request.post('/control/faults', { data: { path, delay } })
}

/** Records the requests to the app's own API. */
function recordRequests(page: Page) {
  // The caller gets this same array, and the listener goes on adding to it. Tests can therefore
  // filter or poll it at a later point.
  const calls: string[] = []
  page.on('request', (request) => {
    // Keeps what follows `/api/`, including the query: a GET of `/api/user/plan?language=French`
    // becomes "GET user/plan?language=French". Requests without `/api/` give undefined and are
    // skipped.
    const path = request.url().match(/\/api\/(.*)/)?.[1]
    if (path) calls.push(`${request.method()} ${path}`)
  })
  return calls
}

async function createLearner(page: Page, kind: 'recordless' | 'returning', name: string): Promise<Learner> {
  return (await page.request.post('/control/learners', { data: { kind, name } })).json()
}

async function chooseLanguage(page: Page, language: string) {
  await page.getByText(language).click()
  await page.getByRole('button', { name: 'Continue' }).click()
}

/** Completes the onboarding up to the first plan. The learner says nothing. */
async function reachFirstPlan(page: Page, language: string, start = '/new/onboarding/intro') {
  await page.goto(start)
  await page.getByTestId('onboarding-intro-start').click()
  await chooseLanguage(page, language)
  await completeTalk(page)
}

/** Waits for the talk with the tutor and completes it. Call this before the talk begins. */
async function completeTalk(page: Page) {
  // An async function runs up to its first `await` at once, so the wait begins with the call
  // itself. The pattern accepts `/api/onboarding` and `/api/onboarding/language`, but no longer
  // paths.
  const created = await page.waitForResponse(/\/api\/onboarding(\/language)?$/)
  // The result is sent only when the app says it is listening, so that the message does not arrive
  // before the talk is ready.
  await page.getByText("I'm listening").first().waitFor()
  const result = { goal: 'Travel', level: 2, insights: [{ title: 'Order in cafés', description: 'Without a menu.' }] }
  const message = { type: 'router_done', data: { mode: 'onboarding', reason: 'complete', applied: true, result } }
  // The ID from the response directs the message to the room of this talk.
  const { id } = await created.json()
  await page.request.post('/control/room', { data: { action: 'send', conversation: id, message } })
  await expect(page.getByText('Order in cafés')).toBeVisible()
}

/** The server rejects the Google account that is chosen next. */
const refuseNextGoogleAccount = (page: Page) =>
  page.route(
    '**/control/google',
    (route, request) =>
      route.continue(request.method() === 'POST' ? { postData: { ...request.postDataJSON(), rejected: true } } : {}),
    { times: 2 }, // one loads the accounts, one sends the choice
  )

/**
 * The lookahead leaves out "Start learning", the button after a talk, so finding this one means
 * that the home is shown.
 */
const startButton = (page: Page) => page.getByRole('button', { name: /^Start(?! learning)/ })

async function expectHome(page: Page) {
  await expect(page).toHaveURL(/\/new\/home/)
  await expect(startButton(page)).toBeVisible()
}
