import { expect, type Page, test } from '@playwright/test'
import { openChat, tapBubble } from './home.ts'

test.use({ permissions: ['microphone'] })

test('a chat becomes a lesson in the same room, and the lesson brings its words', async ({ page }) => {
  const rooms = countRooms(page)
  const home = await openChat(page)
  const chat = await home.start()
  await home.isTalking()
  await tapBubble(page, 'talk about my day')
  await home.button('Choose a topic').click()
  await page.getByRole('button', { name: 'Feeling unwell' }).click()
  await home.button('Start lesson').dblclick()
  await expect(page.getByRole('heading', { name: 'Lesson' })).toBeVisible()
  await top(page, 'Start lesson').click()

  await top(page, 'Word bank').click()
  await expect(page.getByRole('dialog').getByText('la pastilla')).toBeVisible()
  const save = page.getByRole('button', { name: 'Save to Vocab' }).first()
  await expect(save).toHaveAttribute('aria-pressed', 'false')
  await save.click()
  await expect(save).toHaveAttribute('aria-pressed', 'true')
  await page.goBack() // closes the word bank, not the lesson
  await top(page, "I'm listening").click()
  await expect(page.getByTestId('transcript').getByText('talk about my day')).toBeVisible()
  await top(page, 'Back to voice').click()

  await home.suffer(chat, { action: 'end' })
  await expect(page.getByText('Lesson complete!')).toBeVisible()
  await expect(page.getByText('Collecting your stats')).toBeVisible()
  await expect(page.getByText('Feeling unwell Complete')).toBeVisible()
  await expect(page.getByText('6 new vocab')).toBeVisible()
  await expect(page.getByText('la pastilla')).toBeVisible()
  expect(rooms()).toBe(1)
  await top(page, 'Continue').click()
  await expect(page.getByRole('img', { name: '7 Days Streak' })).toBeVisible()
  await top(page, 'Continue').press('Enter')
  await expect(home.button('Start')).toBeEnabled()
})

test('the tutor proposes a roleplay, which Back ends once for all, with six scores', async ({ page }) => {
  const practices = countPractices(page)
  const home = await openChat(page)
  await home.start()
  await home.isTalking()
  await tapBubble(page, 'start a roleplay')
  await expect(page.getByText('You: Guest')).toBeVisible()
  await top(page, 'Practice with roleplay').click()

  await expect(top(page, "I'm listening")).toBeVisible()
  await top(page, 'Help').click()
  await top(page, 'Give me a hint').click()
  await expect(page.getByText('Un café con leche, por favor.').first()).toBeVisible()
  await expect(page.getByText('Give me a hint')).toBeHidden() // until then, Back would close the sheet
  const entries = () => page.evaluate(() => navigation.entries().map(({ key }) => key))
  const before = await entries()
  await page.evaluate(() => {
    history.back()
    setTimeout(() => history.back(), 50) // a second press still opens the results
  })
  await expect(page.getByText('Roleplay complete!')).toBeVisible()
  expect(await entries()).toEqual(before) // Back would skip entries that were added without a touch
  const scores = page.getByText(/^[1-9]\d(Overall|Fluency|Grammar|Vocabulary|Engagement|Relevancy)$/)
  await expect(scores).toHaveCount(6)
  await page.reload()
  await expect(home.button('Start')).toBeEnabled()
  await expect(page).toHaveURL(/\/new\/home$/)
  expect(practices()).toBe(1)
})

test('a chat counts although the page is closed in the middle of it', async ({ page }) => {
  const practices = countPractices(page)
  const home = await openChat(page)
  const chat = await home.start()
  await home.isTalking()
  await tapBubble(page, 'talk about my day')
  await expect.poll(() => home.messages(chat, 'submit_text_message')).toHaveLength(1)
  await expect(home.button("I'm listening")).toBeVisible()
  await page.reload()
  await expect(home.button('Start')).toBeEnabled()
  await expect.poll(practices).toBe(1)
})

test('a tutor that never answers leads back into the chat', async ({ page }) => {
  const home = await openChat(page)
  const chat = await home.start()
  await home.isTalking()
  await tapBubble(page, 'start a roleplay')
  await expect(top(page, 'Practice with roleplay')).toBeVisible()
  await home.suffer(chat, { action: 'agentLeaves' })
  await top(page, 'Practice with roleplay').click()
  await expect(top(page, 'Starting')).toBeDisabled()
  await expect(page).toHaveURL(/\/new\/home$/)
  expect(await home.messages(chat, 'cancel_router')).toHaveLength(1)
})

/** Returns the button with this name on the uppermost screen. */
const top = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last()

function countPractices(page: Page) {
  let counted = 0
  page.on('request', (request) => {
    if (request.method() === 'POST' && request.url().endsWith('/api/user/practice')) counted++
  })
  return () => counted
}

function countRooms(page: Page) {
  let entered = 0
  page.on('websocket', (socket) => {
    if (socket.url().includes('/rtc/')) entered++
  })
  return () => entered
}
