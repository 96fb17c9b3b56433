/*
 * Plays whole lessons and plan repairs on the classic screens. `openClassic` chooses the classic
 * arm, signs a learner in, sets preferences and waits for the home; the plan tests do their own
 * setup because they need a broken or empty plan before the page loads. Calls to `/control` play
 * the part of the server or another device, for example to change a plan or delete a room. The
 * simulated microphone speaks in a fixed rhythm, and waiting times depend on it.
 */
import { expect, type Page, test } from '@playwright/test'
import { chooseArm, signIn } from './app.ts'
import { launchOptionsWithSpeech } from './microphone.ts'

// Speech of 2 s and silence of 3 s make a recording of 5 s that repeats. The silence lets the
// tutor notice the end of a turn.
test.use({
  launchOptions: await launchOptionsWithSpeech({ speechSeconds: 2, silenceSeconds: 3 }),
  permissions: ['microphone'],
})

test('a learner completes an objective on the classic screens and sees the next one', async ({ page }) => {
  const { button } = await openClassic(page)
  await expect(page.getByText('Check in at a hotel')).toBeVisible()

  // Collects the method of each request to this address. The listener is added before the double
  // click, and the list must hold a single POST afterwards: a second session would give `['POST',
  // 'POST']`.
  const created: string[] = []
  page.on('request', (request) => {
    if (request.url().endsWith('/api/sessions')) created.push(request.method())
  })
  await button('Start').dblclick()
  await expect(page).toHaveURL(/\/session$/)
  // The simulated microphone repeats a recording, which answers the tutor.
  await expect(page.getByText('Objective Complete')).toBeVisible({ timeout: 120_000 })
  expect(created).toEqual(['POST'])

  await expect(page.getByText('day streak')).toBeVisible()
  await button("I'm Committed").click()
  await expect(page.getByText("Nice work! You've completed")).toBeVisible()
  await expect(page.getByText('5 new vocab')).toBeVisible()
  // Matches a text that consists of a percentage only, such as "85%", whatever the score is.
  await expect(page.getByText(/^\d+%$/)).toBeVisible()
  await expect(page.getByText('Take the train')).toBeAttached() // the home below already shows the next objective
  await button('Continue').press('Enter')
  await expect(page.getByText('Take the train')).toBeVisible()
  await page.getByRole('tab', { name: 'Progress' }).press('Enter')
  await expect(page.getByText('Check in at a hotel').last()).toBeVisible()
})

test('a learner gets feedback and help in a classic lesson, saves a word, and reconnects', async ({ page }) => {
  // Without the hands-free mode, the learner holds a button to speak, which this test needs to
  // control the turn.
  const { button, learner } = await openClassic(page, { hands_free_mode: false })
  await page.getByText('Explore on my own').click()
  await page.getByText('Tutor Mode').click()
  await page.getByText('Custom Lesson').click()
  await page.getByRole('textbox').fill('Order a coffee')
  await button('Start Lesson').click()
  await page.waitForURL('**/chat?*')
  // The same number identifies the conversation for the `/control/room` calls below.
  const id = Number(new URL(page.url()).searchParams.get('id'))
  const getMessageTypes = async () => {
    const answer = await page.request.get(`/control/room/messages?conversation=${id}`)
    const messages: { type: string }[] = await answer.json()
    return messages.map(({ type }) => type)
  }
  // Another device has requested a new plan. The progress of that must not cover the talk.
  await page.request.post(`/control/learners/${learner}/plan`, { data: { status: 'generating' } })
  // Starts to wait before the event is sent. If it started afterwards, a quick response could be
  // missed, and the test would hang until its timeout.
  const planRead = page.waitForResponse('**/user/plan?*')
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')))
  await planRead

  const talkButton = button('Hold to Speak')
  // The learner's answer depends on what the tutor has said before the interruption.
  await expect.poll(getMessageTypes).toContain('ai_response_started')
  // The interruption comes only after the tutor's response has started. Otherwise there would be
  // nothing to cancel, and `cancel_response` might not be sent.
  await page.getByText('Tap to interrupt').click()
  await expect(talkButton).toBeVisible()
  await expect.poll(getMessageTypes).toContain('cancel_response')
  // Moves the mouse onto the button, because `mouse.down` presses wherever the pointer is.
  await talkButton.hover()
  await page.mouse.down()
  await page.waitForTimeout(5500) // longer than the recording of 5 s, so it includes speech
  await page.mouse.up()

  await expect(talkButton).toBeVisible()
  await button('Transcript').click()
  // A locator is evaluated anew at each use, so this one serves for the transcript, the help and
  // the transcript after the reconnection.
  const modal = page.getByRole('dialog')
  await modal.getByRole('button', { name: 'Feedback' }).click()
  await expect(modal.getByText('gives you a moment to think')).toBeVisible()
  await modal.getByText('leche').first().click()
  await button('Save to Vocab').click()
  await expect(button('Saved to Vocab')).toBeVisible()
  // The card of the word lies above the transcript, so the last "Close" belongs to the card. The
  // transcript stays open until its own button is pressed below.
  await button('Close').last().click()
  await expect(button('Saved to Vocab')).toBeHidden()
  await modal.getByRole('button', { name: 'Close' }).click()

  await button('Help').click()
  await button('Can you explain').click()
  await expect(modal.getByText('This means')).toBeVisible()
  await modal.getByRole('button', { name: 'Close' }).click()

  // Deleting the room breaks the connection from the server's side, as a lost connection would.
  // The app must join again by itself.
  await page.request.post('/control/room', { data: { conversation: id, action: 'delete' } })
  await expect(page.getByText('Reconnecting')).toBeVisible()
  await expect(talkButton).toBeVisible()
  await button('Transcript').press('Enter')
  await expect(modal).toBeFocused()
  await expect(modal.getByText('You', { exact: true })).toBeVisible()
  await expect(modal.getByText('gives you a moment to think')).toBeVisible() // the feedback is still open
})

test('a learner whose plan failed can create it again on the classic screens', async ({ page }) => {
  await chooseArm(page, 'control')
  const { session } = await signIn(page)
  // Must happen before `goto`, so that the app finds the failed plan when it first reads it.
  await page.request.post(`/control/learners/${session.user.id}/plan`, { data: { status: 'failed' } })
  await page.goto('/')
  await page.getByRole('button', { name: 'Retry' }).click()
  // The text has to be seen before its end is awaited. `toBeHidden` alone would also pass before
  // the text has appeared.
  await expect(page.getByText('Creating your learning plan')).toBeVisible()
  await expect(page.getByText('Creating your learning plan')).toBeHidden()
  await expect(page.getByText('Introduce yourself')).toBeVisible()
})

test('a learner without a plan can create one, even if loading the plan failed at first', async ({ page }) => {
  await chooseArm(page, 'control')
  const { session } = await signIn(page)
  await page.request.post(`/control/learners/${session.user.id}/plan`, { data: { status: 'empty' } })
  // The app soon reads the plan again. On a busy machine, that can be before the first screen appears.
  const planAddress = '**/api/user/plan?*'
  await page.route(planAddress, (route) => route.fulfill({ status: 500, json: {} }))
  await page.goto('/')
  await expect(page.getByText('Something went wrong')).toBeVisible()
  // From here on, requests reach the server again, which reports the empty plan.
  await page.unroute(planAddress)
  await page.getByRole('button', { name: 'Get Started' }).click()
  await expect(page.getByRole('radio', { name: 'Level 1' })).toBeVisible()
})

/**
 * The arm and the preferences are set before the page loads, so the first screen already uses
 * them. Requests from `page.request` do not read the session in `localStorage`, so they need the
 * token in a header. `button` matches a part of the name, so "Can you explain" finds a button with
 * a longer label.
 */
async function openClassic(page: Page, preferences = {}) {
  await chooseArm(page, 'control')
  const { session } = await signIn(page)
  const headers = { Authorization: `Bearer ${session.access_token}` }
  await page.request.patch('/api/user/preferences', { headers, data: preferences })
  await page.goto('/')
  const button = (name: string) => page.getByRole('button', { name })
  await expect(button('Start')).toBeVisible()
  return { button, headers, learner: session.user.id }
}
