/*
 * Plays whole chats from the home: one that becomes a lesson, one with a roleplay, one interrupted
 * by a reload and one that the tutor leaves. `start` returns a chat, which `controlRoom` and
 * `messages` take to act on its room and to read its log. `countRooms` and `countPractices` listen
 * to the browser's traffic and must be called before the chat opens, because they only see what
 * happens afterwards. Their counts reveal a second connection or a result that was posted twice.
 */
import { expect, type Page, test } from '@playwright/test'
import { waitAfterTap } from './app.ts'
import { drag } from './finger.ts'
import { openChat, tapBubble } from './home.ts'

test.use({ permissions: ['microphone'] })

test('a chat becomes a lesson in the same voice room, and its words can be saved', async ({ page }) => {
  const rooms = countRooms(page)
  const home = await openChat(page)
  const chat = await home.start()
  await home.waitForTutor()
  await tapBubble(page, 'talk about my day')
  await home.button('Choose a topic').click()
  await page.getByRole('button', { name: 'Feeling unwell' }).click()
  // The second click must not start anything twice. The room count at the end would show a second
  // connection.
  await home.button('Start lesson').dblclick()
  await expect(page.getByRole('heading', { name: 'Lesson' })).toBeVisible()
  await topButton(page, 'Start lesson').click()

  await topButton(page, 'Word bank').click()
  await expect(page.getByRole('dialog').getByText('la garganta')).toBeVisible()
  const save = page.getByRole('button', { name: 'Save to Vocab' }).first()
  await expect(save).toHaveAttribute('aria-pressed', 'false')
  await save.click()
  await expect(save).toHaveAttribute('aria-pressed', 'true')
  await page.goBack() // closes the word bank, not the lesson
  await expect(page.getByRole('dialog')).toBeHidden() // until then, it covers the footer
  await expect(topButton(page, "I'm listening")).toBeVisible()
  await drag(page, { x: 200, y: 830 }, { x: 200, y: 600 })
  await expect(page.getByTestId('transcript').getByText('talk about my day')).toBeVisible()
  await waitAfterTap(page)
  await topButton(page, 'Back to voice').click()

  await home.controlRoom(chat, { action: 'end' })
  await expect(page.getByText('Lesson complete!')).toBeVisible()
  await expect(page.getByText('Collecting your stats')).toBeVisible()
  await expect(page.getByText('Feeling unwell Complete')).toBeVisible()
  await expect(page.getByText('6 new vocab')).toBeVisible()
  await expect(page.getByText('la garganta')).toBeVisible()
  // Still 1 after the lesson has ended, because the lesson took over the connection of the chat. A
  // socket of its own would make this 2.
  expect(rooms()).toBe(1)
  await topButton(page, 'Continue').click()
  await expect(page.getByRole('img', { name: '7 Days Streak' })).toBeVisible()
  await topButton(page, 'Continue').press('Enter')
  await expect(home.button('Start')).toBeEnabled()
})

test('a learner starts a roleplay in a chat, ends it with Back and sees six scores', async ({ page }) => {
  const practices = countPractices(page)
  const home = await openChat(page)
  await home.start()
  await home.waitForTutor()
  await tapBubble(page, 'start a roleplay')
  await expect(page.getByText('You: Customer')).toBeVisible()
  await topButton(page, 'Practice with roleplay').click()

  await expect(topButton(page, "I'm listening")).toBeVisible()
  await topButton(page, 'Help').click()
  await topButton(page, 'Give me a hint').click()
  await expect(page.getByText('Un café con leche, por favor.').first()).toBeVisible()
  await expect(page.getByText('Give me a hint')).toBeHidden() // until then, Back would close the sheet
  // An entry keeps its key when its address is replaced, so equal lists mean that no entry was
  // added or removed.
  const entries = () => page.evaluate(() => navigation.entries().map(({ key }) => key))
  const before = await entries()
  await page.evaluate(() => {
    // Both presses are scheduled inside the page, so the 50 ms between them do not depend on round
    // trips from the test.
    history.back()
    setTimeout(() => history.back(), 50) // a second press still opens the results
  })
  await expect(page.getByText('Roleplay complete!')).toBeVisible()
  expect(await entries()).toEqual(before) // Back would skip new entries, because they were added without a touch
  // Matches a score joined to its label, such as `85Overall`. The number must have two digits,
  // from 10 to 99, so 7 or 100 would not be counted.
  const scores = page.getByText(/^[1-9]\d(Overall|Fluency|Grammar|Vocabulary|Engagement|Relevancy)$/)
  await expect(scores).toHaveCount(6)
  await page.reload()
  await expect(home.button('Start')).toBeEnabled()
  await expect(page).toHaveURL(/\/new\/home$/)
  // Neither the second press nor the reload may post the roleplay again.
  expect(practices()).toBe(1)
})

test('a chat counts even if the page is reloaded during it', async ({ page }) => {
  const practices = countPractices(page)
  const home = await openChat(page)
  const chat = await home.start()
  await home.waitForTutor()
  await tapBubble(page, 'talk about my day')
  // Without this wait, the page could reload before the learner's message has reached the server.
  await expect.poll(() => home.messages(chat, 'submit_text_message')).toHaveLength(1)
  await expect(home.button("I'm listening")).toBeVisible()
  await page.reload()
  await expect(home.button('Start')).toBeEnabled()
  // The listener belongs to the `page` object and survives the reload, so the request counts
  // whether it leaves before or after. Polling allows for a late one.
  await expect.poll(practices).toBe(1)
})

test('the chat continues if the tutor does not start a roleplay', async ({ page }) => {
  const home = await openChat(page)
  const chat = await home.start()
  await home.waitForTutor()
  await tapBubble(page, 'start a roleplay')
  await expect(topButton(page, 'Practice with roleplay')).toBeVisible()
  // The tutor leaves before the tap, so nobody is there to start the roleplay.
  await home.controlRoom(chat, { action: 'agentLeaves' })
  await topButton(page, 'Practice with roleplay').click()
  await expect(topButton(page, 'Starting')).toBeDisabled()
  await expect(page).toHaveURL(/\/new\/home$/)
  // A real server does not log messages after the tutor has left.
  if (!process.env.LIVEKIT_URL) expect(await home.messages(chat, 'cancel_router')).toHaveLength(1)
})

/** Returns the button with this name on the uppermost screen. */
const topButton = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last()

/**
 * Counts a request when it is sent, whatever the answer, so a retry after a failure would count
 * too. `endsWith` leaves out addresses with a query. The returned function reads the current
 * count, so it can be polled.
 */
function countPractices(page: Page) {
  let count = 0
  page.on('request', (request) => {
    if (request.method() === 'POST' && request.url().endsWith('/api/user/practice')) count++
  })
  return () => count
}

/**
 * Counts each opened socket, so a reconnection through a new socket would raise the number as
 * well.
 */
function countRooms(page: Page) {
  let count = 0
  page.on('websocket', (socket) => {
    if (socket.url().includes('/rtc/')) count++
  })
  return () => count
}
