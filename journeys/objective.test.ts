/*
 * Plays through talks about an objective on the home, from the tap on Start to the results, with a
 * simulated microphone as the learner's voice. Each test opens the home with `openHome` and uses
 * the functions it returns: `start` gives the ID of the conversation, and with this ID a test
 * reads the messages of the room or sends commands to it. `waitForTutor` comes between `start` and
 * `controlRoom`, because messages reach the app only from then on. Waits for requests are set up
 * before the step that causes them.
 */
import { expect, test } from '@playwright/test'
import { failNext } from './app.ts'
import { openHome } from './home.ts'
import { launchOptionsWithSpeech } from './microphone.ts'
import { blockPage, countTutors } from './tutors.ts'

// The defaults give two seconds of speech and four of silence, so the browser repeats a loop of
// six seconds. The file must exist before the browser is launched, hence the `await` at the top
// level.
test.use({ launchOptions: await launchOptionsWithSpeech(), permissions: ['microphone'] })

test('a learner completes an objective, sees the results and starts the next one', async ({ page }) => {
  const home = await openHome(page)
  await expect(page.getByRole('heading', { name: 'Check in at a hotel' })).toBeVisible()
  // Begins to listen before the talk, because the request can go out while the test still waits
  // for the results. The promise keeps it until its body is checked further down.
  const practice = page.waitForRequest(/\/user\/practice$/)
  const talk = await home.start()
  const tutors = await countTutors(page)
  await blockPage(page, 1300)
  // The simulated microphone repeats a recording, which answers the tutor.
  await expect(page.getByText('Check in at a hotel complete!')).toBeVisible({ timeout: 90_000 })
  await page.evaluate(() => history.back()) // must not skip the results
  expect(await tutors.stop()).toEqual([1])
  expect(await home.messages(talk, 'end_conversation')).toHaveLength(1)
  // The tutor sends a tip after each answer, unless the app has cut it off.
  const answers = await home.messages(talk, 'ai_response_started')
  expect(await home.messages(talk, 'session_tip')).toHaveLength(answers.length)

  expect((await practice).postDataJSON()).toMatchObject({ type: 'session', language: 'Spanish' })
  await expect(page.getByText('Really great work!')).toBeVisible()
  await expect(page.getByText('5 new vocab')).toBeVisible()
  await home.button('Continue').click()
  await expect(page.getByRole('img', { name: '7 Days Streak' })).toBeVisible()
  await home.button('Continue').press('Enter')
  await expect(page.getByRole('heading', { name: 'Take the train' })).toBeVisible()
  await home.start()
  await home.waitForTutor()
})

test('the next conversation can start after one that failed or ended early', async ({ page }) => {
  const home = await openHome(page)
  await failNext(page, '/api/sessions', { status: 500 })
  await home.button('Start').click()
  await expect(page.getByText('Failed to initialize conversation')).toBeVisible()

  const closed = await home.start()
  await home.waitForTutor()
  // After Close, `expectIdleAgain` first waits until no enabled Start button is left and then
  // until one is back. A plain check for an enabled button could pass too early.
  await home.button('Close').click()
  await home.expectIdleAgain()
  // Polls, because the message may reach the room after the home is idle again. The length of 1
  // also fails if the talk is ended twice.
  await expect.poll(() => home.messages(closed, 'end_conversation')).toHaveLength(1)

  await home.start()
  await home.waitForTutor()
  await page.evaluate(() => history.back())
  await home.expectIdleAgain()
  await expect(page).toHaveURL(/home/)

  const ended = await home.start()
  await home.waitForTutor()
  await home.controlRoom(ended, { action: 'end' })
  await home.expectIdleAgain()

  const lost = await home.start()
  await home.waitForTutor()
  await home.controlRoom(lost, { action: 'agentLeaves' })
  await expect(home.button('Connection failed')).toBeVisible()
  await expect(page.getByRole('status')).toHaveText('Connection failed, tap to retry')
  await home.button('Close').click()
  await home.expectIdleAgain()
})

test('two quick taps on Start open one conversation', async ({ page }) => {
  const home = await openHome(page)
  const created: string[] = []
  page.on('request', (request) => {
    if (request.url().endsWith('/api/sessions')) created.push(request.method())
  })
  // Both clicks come without a wait between them. The list is compared as a whole, so a second
  // POST, or any other method on this address, fails the test.
  await home.button('Start').dblclick()
  await expect(home.button('Close')).toBeVisible()
  expect(created).toEqual(['POST'])
})

test('an objective counts even if the tutor leaves during its last words', async ({ page }) => {
  const home = await openHome(page)
  const talk = await home.start()
  await home.waitForTutor()
  await home.controlRoom(talk, { action: 'send', message: { type: 'objective_complete', data: {} } })
  // Follows the completed objective at once, so the app gets the end of the conversation while it
  // still handles the success.
  await home.controlRoom(talk, { action: 'send', message: { type: 'conversation_ended' } })
  await expect(page.getByText('Check in at a hotel complete!')).toBeVisible()
})

test('without hands-free mode, the learner holds the footer to speak', async ({ page }) => {
  const home = await openHome(page, { hands_free_mode: false })
  await home.start()
  const footer = home.button('Hold to speak')
  await expect(footer).toBeVisible()
  await footer.hover()
  await page.mouse.down()
  await expect(home.button('Release to send')).toBeVisible()
  // Keeps the mouse button down for a second, since `down` and `up` would otherwise follow each
  // other immediately.
  await page.waitForTimeout(1000) // a shorter press sends nothing
  await page.mouse.up()
  await expect(home.button('Transcript')).toBeVisible()
})

test('an objective counts even if the learner closes it during the last words', async ({ page }) => {
  const home = await openHome(page)
  const talk = await home.start()
  await home.waitForTutor()
  await home.controlRoom(talk, { action: 'send', message: { type: 'objective_complete', data: {} } })
  // Set up before the click on Close, which can send the request before the click has returned.
  const practice = page.waitForRequest('**/api/user/practice')
  await home.button('Close').click()
  expect((await practice).postDataJSON()).toMatchObject({ type: 'session' })
})
