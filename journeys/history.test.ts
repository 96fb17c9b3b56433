/*
 * Follows a returning learner through earlier conversations and the words saved from them. What
 * the screen shows is compared with the server's own data, which some tests request directly with
 * the learner's token. Several checks depend on a wait or a route being set up before the step
 * that causes the request.
 */
import { readFileSync } from 'node:fs'
import { expect, type Route, test } from '@playwright/test'
import { failNext, navigate, press, signIn, waitAfterTap } from './app'

test('a learner reads, translates and exports an earlier conversation', async ({ page }) => {
  await signIn(page, { kind: 'returning' })
  await page.goto('/new/conversation-history')
  // The pattern fixes only the start, as the button's name may go on after the title.
  await page.getByRole('button', { name: /^Order a coffee/ }).click()
  await expect(page.getByText('Un café con leche, por favor.')).toBeVisible()
  await page.getByRole('button', { name: 'Translate' }).first().click()
  await expect(page.getByText(/^Hello, and welcome to Café Luna!/)).toBeVisible()

  // This browser has no share sheet, so the app downloads a file.
  const exported = page.waitForEvent('download')
  await page.getByRole('button', { name: 'Export' }).click()
  const text = readFileSync(await (await exported).path(), 'utf8')
  // Covers the speaker labels and the line breaks: each turn starts on a new line.
  expect(text).toContain('¿Qué quieres tomar?\nYou: Un café con leche, por favor.\nBrimo: ')

  await page.getByRole('button', { name: 'Close' }).last().click()
  await expect(page.getByRole('heading', { name: 'Conversations' })).toBeVisible()
})

test('a learner finds the latest conversation at the top of the list', async ({ page }) => {
  await signIn(page, { kind: 'returning', chapters: 5 }) // more conversations than the window can show
  // Passes on the real response without its first conversation, as if the latest one had not
  // happened yet.
  const leaveOutLatest = async (route: Route) => {
    const response = await route.fetch()
    const conversations = await response.json()
    await route.fulfill({ response, json: conversations.slice(1) })
  }
  // Applies to one request only, so the second visit gets the full list.
  await page.route('**/conversations/all*', leaveOutLatest, { times: 1 })
  await page.goto('/new/home')
  await expect(page.getByRole('button', { name: 'Start' })).toBeVisible()
  await navigate(page, '/new/conversation-history')
  // Proves that the shortened list was shown before the learner leaves.
  await expect(page.getByRole('button', { name: 'Go to the pharmacy' })).toBeVisible()
  await press(page, 'Close')

  // Until the response arrives, the learner sees the list of the first visit.
  await failNext(page, '/conversations/all', { delay: 1000 })
  const answer = page.waitForResponse('**/conversations/all*')
  await navigate(page, '/new/conversation-history')
  // The first entry of the full list is the one that was left out before.
  const [latest] = await (await answer).json()
  // The whole button must be in view without scrolling. A list that kept its old position when the
  // new entry came in above would fail here.
  await expect(page.getByRole('button', { name: latest.title })).toBeInViewport({ ratio: 1 })
})

test('a learner saves words of a completed objective and opens its transcript', async ({ page }) => {
  const { session } = await signIn(page, { kind: 'returning' })
  // These requests are made by the test and not by the app, so they have to carry the token
  // themselves.
  const headers = { Authorization: `Bearer ${session.access_token}` }
  const get = async (path: string) => (await page.request.get(path, { headers })).json()
  const savedWords = async () =>
    (await get('/api/vocab/list?language=Spanish')).map(({ text }: { text: string }) => text)
  const { completed_chapters } = await get('/api/user/plan?language=Spanish')
  await page.goto(`/new/objective-results?objectiveId=${completed_chapters[0].objectives[0].id}`)
  await expect(page.getByText('5 new words')).toBeVisible()

  // The word is already saved: the first click removes it, the second saves it again.
  const save = page.getByRole('button', { name: 'Save to Vocab' }).first()
  for (const saved of [false, true]) {
    await save.click()
    await expect(save).toHaveAttribute('aria-pressed', String(saved))
    // The button can change before the server has stored the word, so the server is asked
    // repeatedly until both agree.
    await expect.poll(async () => (await savedWords()).includes('hola')).toBe(saved)
    await waitAfterTap(page)
  }

  await page.getByRole('button', { name: 'Transcript' }).click()
  await expect(page.getByRole('button', { name: 'Export' })).toBeEnabled()
})

test('a word stays saved if the learner closes the app at once', async ({ page }) => {
  // The clock has to be replaced before the app loads, so that the app measures the age of its
  // data with it.
  await page.clock.install()
  const { session } = await signIn(page, { kind: 'returning' })
  await page.goto('/new/conversation-history')
  await page.getByRole('button', { name: /^Order a coffee/ }).click()
  await page.getByText('quieres', { exact: true }).first().click()
  const saveButton = page.getByRole('button', { name: 'Save to Vocab' })
  await expect(saveButton).toBeEnabled()

  await page.clock.fastForward(60_000) // the app's list of words is old now
  await failNext(page, '/vocab/list', { delay: 5000 })
  await saveButton.click()
  await expect(page.getByRole('button', { name: 'Saved to Vocab' })).toBeVisible()
  // Closes the page as soon as the button shows the word as saved, without waiting for the server.
  await page.close()

  const headers = { Authorization: `Bearer ${session.access_token}` }
  // Requests belong to the browser context, so they still work after the page is closed. The
  // filter returns the rows whose text equals "quieres", and exactly one is expected: a word
  // stored twice would fail as well.
  const findWord = async () =>
    (await page.request.get('/backend/rest/v1/user_vocab?text=eq.quieres', { headers })).json()
  await expect.poll(findWord).toHaveLength(1)
})
