/*
 * Follows learners through talks with the tutor that start from the home: a free chat that leads
 * to a lesson or back, chats that fail or end early, and talks that change the plan. `openChat` or
 * `openHome` prepares the page and returns `home`, whose `start` begins a talk. The value that
 * `start` returns then selects that talk in `messages` and `controlRoom`, so tests can compare
 * what the app has sent with what the screen shows.
 */
import { expect, test } from '@playwright/test'
import { failNext } from './app.ts'
import { openChat, openHome, tapBubble } from './home.ts'
import { launchOptionsWithSpeech, replaceMicrophone } from './microphone.ts'

test.use({ launchOptions: await launchOptionsWithSpeech(), permissions: ['microphone'] })

test('a learner chats with the tutor, creates a topic and starts a lesson about it', async ({ page }) => {
  const home = await openChat(page)
  const chat = await home.start()
  await expect(page.getByText('How can I help?')).toBeVisible()
  await home.waitForTutor()

  await tapBubble(page, '“I have a quick question”')
  // The array must match in length too, so a bubble that sends its text twice fails the test.
  await expect
    .poll(() => home.messages(chat, 'submit_text_message'))
    .toMatchObject([{ data: { text: '“I have a quick question”' } }])
  await expect(page.getByText('How can I help?')).toBeHidden()
  await expect(home.button("I'm listening")).toBeVisible()

  await home.button('Choose a topic').click()
  await home.button('Create your own').click()
  await page.getByRole('textbox').fill('A detective asks me where I was')
  await home.button('Create topic').click()
  await home.button('Start lesson').click()
  await expect(page).toHaveURL(/new\/lesson-conversation\?conversationId=\d+/)
  // The app must move on to the lesson without ending the conversation itself.
  expect(await home.messages(chat, 'end_conversation')).toEqual([])
})

test('a learner returns from a topic to the chat, and the chat counts for the streak', async ({ page }) => {
  const home = await openChat(page)
  const chat = await home.start()
  await home.waitForTutor()
  await home.button('Choose a topic').click()
  await home.button('Food shopping').click()
  await home.button('Practice with roleplay').click()
  // Several screens can have a "Back" button, and the last one is on the uppermost screen. The
  // first Back leaves the roleplay but not yet the topics, so the greeting appears only after the
  // second.
  await page.getByRole('button', { name: 'Back' }).last().click()
  await expect(page.getByText('How can I help?')).toBeHidden()
  await page.getByRole('button', { name: 'Back' }).last().press('Enter')
  await expect(page.getByText('How can I help?')).toBeVisible()

  // After a turn of the learner, the chat counts for the streak.
  await tapBubble(page, '“I just want to talk about my day”')
  // Waits for the message before closing, because a chat without a turn of the learner would not
  // show what this test is about.
  await expect.poll(() => home.messages(chat, 'submit_text_message')).toHaveLength(1)
  await expect(home.button("I'm listening")).toBeVisible()
  await home.button('Close').click()
  await expect(page.getByRole('img', { name: '7 Days Streak' })).toBeVisible()
})

test('the home works again at once when a chat fails or ends', async ({ page }) => {
  const home = await openChat(page)
  await failNext(page, '/api/free-chats', { status: 500 })
  await home.button('Start').click()
  await expect(page.getByText('Failed to initialize conversation')).toBeVisible()
  await home.expectIdleAgain()

  // Says that the talk is over without a change having been applied, so the app has nothing to
  // open and must return to the idle home.
  const done = { mode: 'free_chat', reason: 'goodbye', applied: false }
  const lateData = {
    mode: 'free_chat',
    action: 'start_lesson',
    params: { fromMode: 'free_chat', toMode: 'lesson', conversationId: 1 },
  }
  // Each pass starts a new chat, because the one before it has ended. This also shows that "Start"
  // really works after each kind of ending, not just that the home looks idle.
  for (const command of [
    { action: 'end' },
    { action: 'send', message: { type: 'router_done', data: done } },
    // A lesson that the learner has not asked for, or no longer wants.
    { action: 'send', message: { type: 'router_applied', data: lateData } },
  ]) {
    const chat = await home.start()
    await home.waitForTutor()
    await home.controlRoom(chat, command)
    await home.expectIdleAgain()
  }
})

test('buttons work while a chat is still connecting, or still closing', async ({ page }) => {
  const home = await openChat(page)
  // The delay of 3 s keeps the chat connecting while the topics are opened and closed.
  await failNext(page, '/api/free-chats', { delay: 3000 })
  await home.button('Start').click()
  await home.button('Choose a topic').click()
  await expect(home.button('Food shopping')).toBeVisible()
  await page.keyboard.press('Escape')
  await expect(home.button('Food shopping')).toBeHidden()

  await home.button('Close').click()
  // Follows "Close" without a wait on purpose, so that the tap can fall into the time in which the
  // chat is still closing.
  await home.button('My Plan').click()
  await home.button('Plan with Brimo').click()
  await expect(page.getByRole('button', { name: 'I want to adjust my goals' })).toBeVisible()
})

test('a learner talks about goals and level and gets a new plan', async ({ page }) => {
  // The returned function lets the test decide when the learner speaks and for how many seconds.
  const speak = await replaceMicrophone(page)
  const home = await openHome(page)
  await page.getByRole('button', { name: 'My Plan' }).click()
  const talk = await home.start(home.button('Plan with Brimo'))
  await home.waitForTutor()

  await tapBubble(page, '“I want to adjust my goals”')
  await expect(home.button('Looks great')).toBeVisible()
  await page.getByRole('button', { name: 'Back' }).last().click()
  // The tutor knows that the learner has gone back, and makes a new proposal after their next turn.
  await expect(home.button("I'm listening")).toBeVisible()
  await speak(0.2) // a cough, which does not end the turn
  await page.waitForTimeout(2000) // longer than the silence that ends a turn
  await speak(2)
  // Makes the request behind "Looks great" fail, so that the learner sees the error and cancels.
  await failNext(page, '/api/user/plan/calibrate', { status: 500 })
  await home.button('Looks great').click()
  await expect(page.getByText("Couldn't build your plan")).toBeVisible()
  await page.getByText('Cancel').click()
  await expect(home.button('Start')).toBeEnabled()
  // Cancelling must end the talk on the server exactly once. The message may arrive after the home
  // is idle, hence the poll.
  await expect.poll(() => home.messages(talk, 'end_conversation')).toHaveLength(1)

  await page.getByRole('button', { name: 'My Plan' }).click()
  await home.start(home.button('Plan with Brimo'))
  await home.waitForTutor()
  await tapBubble(page, '“I want to change my level”')
  await home.button('Unlock new level').click()
  // These texts appear one after the other. Each line waits until its text is visible, so the
  // order of the lines is the order of the steps that the learner sees.
  await expect(page.getByText('Building your plan')).toBeVisible()
  await expect(page.getByText('Preparing your first chapter')).toBeVisible()
  await expect(page.getByRole('heading', { name: 'Introduce yourself' })).toBeVisible()
  await expect(home.button('Start')).toBeEnabled()
  await expect(home.button('Spanish L3')).toBeVisible()
})
