/*
 * Covers learning on the classic screens beyond a single lesson: the first questions and account
 * creation, custom roleplays, history, vocabulary practice and new plans. `openClassic` gives most
 * tests a signed-in home, and `button` picks the uppermost button of a name. Several tests force a
 * bad moment with routes or `failNext`, such as a slow sign-in, a refused plan or a double tap,
 * and then check that the learner's answers or data are intact. These interventions are set up
 * before the action that triggers the request.
 */
import { expect, type Page, test } from '@playwright/test'
import {
  chooseArm,
  delayHistorySteps,
  failNext,
  getAsLearner,
  holdRequests,
  isGoogleChoice,
  NEW_GOOGLE_ACCOUNT,
  type NewLearner,
  signIn,
  signInWithGoogle,
  waitAfterTap,
} from './app.ts'
import { launchOptionsWithSpeech } from './microphone.ts'

test.use({
  launchOptions: await launchOptionsWithSpeech({ speechSeconds: 2, silenceSeconds: 3 }),
  permissions: ['microphone'],
})

test('after a sign-out, a new learner answers the classic questions and gets an account', async ({ page }) => {
  await chooseArm(page, 'control')
  const writes: string[] = []
  page.on('request', (request) => {
    // Takes the part after `/api/`, for example `user/plan/generate`. For other addresses, `call`
    // is undefined, and the empty replacement matches nothing.
    const [, call] = request.url().split('/api/')
    if (request.method() === 'POST' && /^(users|user\/(plan|language))/.test(call ?? '')) writes.push(call!)
  })
  const continueButton = button(page, 'Continue')
  const answer = async (text: string) => {
    await page.getByRole('radio', { name: text }).click()
    await continueButton.click()
  }
  await page.goto('/')
  // A learner answers two questions, remembers their account, and closes the sheet before the server has responded.
  await button(page, 'Get Started').click()
  await answer('French')
  await answer('Level 4')
  // After two answers, the third question is open. Three steps back pass the second and the first
  // question and reach the start screen.
  for (let step = 0; step < 3; step++) await button(page, 'Back').click()
  await page.getByText('Already have an account?').click()
  const letServerAnswer = await holdRequests(page, '**/auth/v1/token*')
  // Escape must come after the request has left, but before its answer. So the test waits for the
  // request here and releases the answer only when the sheet is gone.
  const slowSignIn = page.waitForRequest('**/auth/v1/token*')
  await signInWithGoogle(page, 'Ana Bennett')
  await slowSignIn
  await page.keyboard.press('Escape')
  await expect(page.getByRole('dialog')).toBeHidden()
  letServerAnswer()
  // The account learns Spanish, although the visitor has just chosen French. The empty list below
  // shows that those answers have not changed the account.
  await expect(button(page, 'Spanish')).toBeVisible()
  expect(writes).toEqual([])
  await page.getByRole('tab', { name: 'Progress' }).click()
  await button(page, 'Settings').click()
  await page.getByText('Sign Out').click()

  await button(page, 'Get Started').click()
  await answer('French')
  await answer('Level 2')
  await answer('Traveling')
  await continueButton.press('Enter')
  await answer('10 min / day')
  await answer('Improve listening')

  // Fails once only, so "Retry" reaches the real server.
  await page.route('**/api/user/plan/onboarding/generate', (route) => route.fulfill({ status: 500, json: {} }), {
    times: 1,
  })
  await continueButton.press('Enter')
  await expect(page.getByText('Failed to create learning plan')).toBeVisible()
  await button(page, 'Retry').click()
  await expect(page.getByText('what you can achieve')).toBeVisible()
  await continueButton.press('Enter')
  await continueButton.press('Enter')
  const refuseButton = page.getByText("Don't Allow")
  const name = page.getByPlaceholder('Name')
  // Either screen can come next. `isVisible` answers at once without waiting, so this line first
  // waits until one of them is there.
  await expect(refuseButton.or(name)).toBeVisible()
  if (await refuseButton.isVisible()) await refuseButton.click()
  await name.fill('Mira')
  await continueButton.press('Enter')
  await page.route('**/api/user/language/onboarding', (route) => route.fulfill({ status: 500, json: {} }), { times: 1 })
  // Keeps the request of the first attempt, because its body names the chosen address. The second
  // attempt selects the same account with it, which by then is no longer new.
  const choice = page.waitForRequest(isGoogleChoice)
  await signInWithGoogle(page, NEW_GOOGLE_ACCOUNT)
  await expect(page.getByText('Failed to Create Account')).toBeVisible()
  // Empties the array in place, since the listener above keeps adding to the same one. Only calls
  // of the second attempt are left to compare.
  writes.length = 0
  await button(page, 'Back').click()
  // A different name shows that the second attempt sends the current input and not what was
  // entered before the failure.
  await name.fill('Mara')
  await continueButton.click()
  await signInWithGoogle(page, (await choice).postDataJSON().email)
  await expect(page.getByRole('tab', { name: 'Vocab' })).toBeVisible()
  await expect(button(page, 'Start')).toBeVisible()
  // The order counts: the language is saved before the plan is requested. A POST to `users` would
  // also be in the list, so the second attempt must not create the account again.
  expect(writes).toEqual(['user/language/onboarding', 'user/plan/generate'])
  expect(await getAsLearner(page, '/api/user')).toMatchObject({ display_name: 'Mara' })
})

test('a learner creates a classic roleplay, reloads the page during it, and sees the scores', async ({ page }) => {
  // Adds a script that runs at the next page load, so it must come before `openClassic`, which
  // opens the page.
  await delayHistorySteps(page)
  await openClassic(page)
  await page.getByText('Explore on my own').click()
  await page.getByText('Roleplay').first().click()
  const preview = page.getByRole('dialog')
  // Functions, so that each way is tried only when its pass of the loop has opened the preview.
  // The click at (200, 20) is near the top of the screen, outside the preview.
  const waysOut = [() => page.mouse.click(200, 20), () => page.keyboard.press('Escape'), () => page.goBack()]
  for (const leave of waysOut) {
    await button(page, 'A busy café').click()
    // Waits until the sheet has moved into view. Leaving during the movement would test something
    // else.
    await expect(button(page, 'Start Talking')).toBeInViewport()
    await waitAfterTap(page)
    await leave()
    await expect(preview).toBeHidden()
  }
  await page.getByText('Custom Roleplay').click()
  await expect(button(page, 'Start Talking')).toBeDisabled()
  // The handler neither fulfills nor continues the request, so it stays open. With `times: 1`, the
  // second "Generate" is answered, which shows that an abandoned request does not block a new one.
  await page.route('**/roleplays/suggestions', () => {}, { times: 1 }) // the server does not answer
  await page.getByText('Generate').click()
  await button(page, 'Back').click()
  await page.getByText('Create your own conversations').click()
  await page.getByText('Generate').click()
  await expect(page.getByPlaceholder('Your Role')).not.toHaveValue('')
  await button(page, 'Start Talking').click()
  await expect(page.getByText('Tap to interrupt')).toBeVisible()
  // The simulated microphone plays a recording, which answers the tutor.
  await expect(button(page, 'Help')).toBeVisible()
  // Covers at least two rounds of the recording, which lasts 2 s + 3 s = 5 s, so the learner has
  // spoken before the roleplay ends and there is something to score.
  await page.waitForTimeout(12_000)

  expect(page.url()).not.toContain('token')
  await page.reload() // ends the roleplay
  await page.getByRole('tab', { name: 'Progress' }).click()
  await button(page, 'Roleplay').first().click()
  await button(page, 'Fluency').click()
  await expect(page.getByText('Tips')).toBeVisible()
  // The scores must also load from the address alone, without state from the screens before.
  await page.reload()
  await expect(page.getByText('Tips')).toBeVisible()

  // Analytics events never contain the query of a URL.
  const events: { properties: { $current_url?: string } }[] = await (await page.request.get('/control/events')).json()
  // Keeps the addresses that contain a query, so a failure lists them. Events without an address
  // are skipped.
  expect(events.map(({ properties }) => properties.$current_url).filter((url) => url?.includes('?'))).toEqual([])
})

test('the Progress tab renders only a part of a long history', async ({ page }) => {
  // Takes the first real conversation as a pattern and repeats it 600 times. Each copy has its own
  // `id` and title, from "Talk 0" to "Talk 599", so rows can be told apart and counted.
  await page.route('**/api/conversations?*', async (route) => {
    const response = await route.fetch()
    const [talk] = await response.json()
    await route.fulfill({ json: Array.from({ length: 600 }, (_, id) => ({ ...talk, id, title: `Talk ${id}` })) })
  })
  await openClassic(page)
  await page.getByRole('tab', { name: 'Progress' }).click()
  await expect(page.getByText('Talk 0')).toBeAttached()
  await page.waitForTimeout(2000) // a faulty list would keep adding rows
  // Far below 600, but with room for rows just outside the visible part.
  expect(await page.getByText(/^Talk/).count()).toBeLessThan(40)
})

test('a learner saves a word on the classic screens and practises with the coach', async ({ page }) => {
  const { headers } = await openClassic(page)
  await page.getByRole('tab', { name: 'Vocab' }).click()
  await page.getByText('Add', { exact: true }).click()
  await page.getByPlaceholder('e.g ordering food').fill('At the market')
  await page.getByText('Generate 20 Vocab').click()
  await expect(page.getByText('Generating')).toBeVisible()
  await expect(page.getByText('Generating')).toBeHidden()
  // Selects one suggestion, which the button below confirms with its count of 1.
  await page.getByRole('checkbox').last().click()
  await page.getByText('Save 1 to Vocab').click()
  await expect(page.getByText('Select Vocab')).toBeHidden()

  await page.getByRole('checkbox').first().click()
  await page.getByText('Practice 1 Selected').click()
  await page.getByText('Vocab Coach').click()
  // The coach can offer different ways on, depending on how far the talk has come. `first` picks
  // one if several match, because a click needs a single element.
  await page
    .getByText(/Tap to (continue|skip)/)
    .or(page.getByText('Learning'))
    .first()
    .click({ timeout: 90_000 })
  // Both endings are valid: the summary of the review, or the streak screen before it.
  await expect(page.getByText("All of today's review completed!").or(page.getByText("I'm Committed"))).toBeVisible()
  const { streak } = await (await page.request.get('/api/user/streak', { headers })).json()
  expect(streak).toBe(7)
})

test('a double tap on a button below the classic flash cards rates only one word', async ({ page }) => {
  // The clock must be replaced before the page loads, so that the app's timers use the controlled
  // one.
  await page.clock.install()
  await openClassic(page)
  // Counts in the stored data instead of on the screen, because a wrong second rating would be
  // saved there.
  const countMastered = async () => {
    const words: { mastered: boolean }[] = await getAsLearner(page, '/backend/rest/v1/user_vocab?language=eq.Spanish')
    return words.filter(({ mastered }) => mastered).length
  }
  const masteredBefore = await countMastered()
  await page.getByRole('tab', { name: 'Vocab' }).click()
  await page.getByText(/^Practice All/).click()
  await page.getByText('Quick Review').click()
  // A trial click waits until the button is visible, at rest and enabled, but does not press it.
  // So the position measured below is final.
  await button(page, 'Mastered').click({ trial: true })
  // The second tap must hit the same point, whatever is there by then. A locator would wait and
  // look for the button again.
  const { x, y } = (await button(page, 'Mastered').boundingBox())!
  await page.clock.pauseAt(Date.now() + 1000) // keeps the pause exact on a busy machine
  await page.mouse.click(x + 20, y + 20)
  // Moves the app's time by exactly 200 ms between the taps, however slow the machine is.
  await page.clock.runFor(200)
  await page.mouse.click(x + 20, y + 20)
  await page.clock.resume()
  await expect.poll(countMastered).toBe(masteredBefore + 1)
  // The poll ends as soon as one word has been added. The extra second gives a late second rating
  // time to arrive before the final count.
  await page.waitForTimeout(1000)
  expect(await countMastered()).toBe(masteredBefore + 1)
})

test('a classic flash card says that a word has no translation', async ({ page }) => {
  await openClassic(page, { language: 'English' })
  await page.getByRole('tab', { name: 'Vocab' }).click()
  await page.getByText(/^Practice All/).click()
  await page.getByText('Quick Review').click()
  await expect(page.getByText('No translation found').first()).toBeAttached()
})

test('a learner answers questions about a new language, and stays signed out after signing out', async ({ page }) => {
  await openClassic(page)
  await page.goto('/language_onboarding') // without a language in the URL, the learner chooses one first
  await page.getByRole('radio', { name: 'French' }).click()
  await button(page, 'Confirm').click()
  const continueButton = button(page, 'Continue')
  await expect(continueButton).toBeDisabled()
  // Set before the questions, because the last "Continue" in the loop sends this request.
  await failNext(page, '/user/plan/generate', { status: 500 })
  for (const text of ['Level 1', 'Other', 'Casual', 'Gain confidence']) {
    await page.getByRole('radio', { name: text }).click()
    await continueButton.click()
  }
  await expect(page.getByText('Failed to create learning plan')).toBeVisible()
  await button(page, 'Back').last().click() // the learner still has the plan of the other language
  // The last answer is still selected, so "Continue" can send the request again without a new
  // choice.
  await continueButton.click()
  await expect(page.getByText('Creating your learning plan')).toBeVisible()
  await expect(page.getByText('Creating your learning plan')).toBeHidden()
  await expect(page.getByText('Level 1', { exact: true })).toBeVisible()

  await page.goto('/settings')
  await page.getByText('Sign Out').click()
  await expect(button(page, 'Get Started')).toBeVisible()
  // A reload starts the app from the stored data, so a session that was left behind would sign the
  // learner in again.
  await page.reload()
  await expect(button(page, 'Get Started')).toBeVisible()
})

test('a learner keeps the answers if the server refuses the new plan', async ({ page }) => {
  await openClassic(page)
  await page.goto('/language_onboarding?language=Spanish&source=plan_reset')
  // The delay of 3 s leaves time to press the browser's Back while the plan is still being
  // created. The error follows after that.
  await failNext(page, '/user/plan/reset', { status: 500, delay: 3000 })
  for (const text of ['Level 1', 'Other', 'Casual', 'Gain confidence']) {
    await page.getByRole('radio', { name: text }).click()
    await button(page, 'Continue').click()
  }
  await expect(page.getByText('Creating your learning plan')).toBeVisible()
  await page.goBack() // does nothing on the hidden questions
  await expect(page.getByText('Failed to create learning plan')).toBeVisible()
  await button(page, 'Back').last().click()

  // Listens before the event is sent, so that a quick response is not missed. The response still
  // contains the old plan, which must not make the app leave the questions.
  const oldPlan = page.waitForResponse('**/api/user/plan?*')
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange'))) // the learner returns to the app
  await oldPlan
  // Gives the app time to react to the old plan. Without it, the check could pass before a wrong
  // change of screen.
  await page.waitForTimeout(1000)
  await expect(page.getByRole('radio', { name: 'Gain confidence' })).toBeChecked()
  await button(page, 'Continue').click()
  await expect(page.getByText('Level 1', { exact: true })).toBeVisible()
})

/**
 * Matches a part of the name, and takes the last match because screens below stay in the document.
 */
const button = (page: Page, name: string) => page.getByRole('button', { name }).last()

/**
 * Chooses the arm before the page loads, and waits for "Start", so that tests begin on a home that
 * has finished loading. The headers are for `page.request`, which does not use the session in
 * `localStorage`.
 */
async function openClassic(page: Page, learner?: NewLearner) {
  await chooseArm(page, 'control')
  const { session } = await signIn(page, learner)
  await page.goto('/')
  await expect(button(page, 'Start')).toBeVisible()
  return { headers: { Authorization: `Bearer ${session.access_token}` } }
}
