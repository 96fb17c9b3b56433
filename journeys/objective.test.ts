import { expect, type Page, test } from '@playwright/test'
import { failNext, signIn } from './app.ts'
import { browserWithSpeaker } from './microphone.ts'

test.use({ launchOptions: await browserWithSpeaker(), permissions: ['microphone'] })

test('an objective, from Start to its results and home to the next one', async ({ page }) => {
  test.setTimeout(180_000)
  const home = await openHome(page)
  await expect(page.getByRole('heading', { name: 'Check in at a hotel' })).toBeVisible()
  await home.start()
  // The microphone hears somebody speak, again and again: the tutor gets its answers.
  await expect(page.getByText('Check in at a hotel complete!')).toBeVisible({ timeout: 90_000 })

  await expect(page.getByText('Really great work!')).toBeVisible()
  await expect(page.getByText('5 new vocab')).toBeVisible()
  await home.button('Continue').click()
  await expect(page.getByRole('img', { name: '7 Days Streak' })).toBeVisible()
  await home.button('Continue').click()
  await expect(page.getByRole('heading', { name: 'Take the train' })).toBeVisible()
  await home.start()
  await home.isTalking()
})

test('whatever ends a conversation early, the home is there and the next one can begin', async ({ page }) => {
  test.setTimeout(180_000)
  const home = await openHome(page)
  await failNext(page, '/api/sessions', { status: 500 })
  await home.button('Start').click()
  await expect(page.getByText('Failed to initialize conversation')).toBeVisible()

  const closed = await home.start()
  await home.isTalking()
  await home.button('Close').click()
  await home.isIdleAgain()
  await expect.poll(() => home.messages(closed, 'end_conversation')).toHaveLength(1)

  await home.start()
  await home.isTalking()
  await page.evaluate(() => history.back())
  await home.isIdleAgain()
  await expect(page).toHaveURL(/home/)

  const ended = await home.start()
  await home.isTalking()
  await home.suffer(ended, { action: 'end' })
  await home.isIdleAgain()

  const lost = await home.start()
  await home.isTalking()
  await home.suffer(lost, { action: 'agentLeaves' })
  await expect(home.button('Connection failed')).toBeVisible()
  await home.button('Close').click()
  await home.isIdleAgain()
})

test('two quick taps on Start open one conversation', async ({ page }) => {
  const home = await openHome(page)
  const created: string[] = []
  page.on('request', (request) => {
    if (request.url().endsWith('/api/sessions')) created.push(request.method())
  })
  await home.button('Start').dblclick()
  await expect(home.button('Close')).toBeVisible()
  expect(created).toEqual(['POST'])
})

test('an objective counts although the tutor leaves in the middle of its last words', async ({ page }) => {
  const home = await openHome(page)
  const talk = await home.start()
  await home.isTalking()
  await home.suffer(talk, { action: 'send', message: { type: 'objective_complete', data: {} } })
  await home.suffer(talk, { action: 'send', message: { type: 'conversation_ended' } })
  await expect(page.getByText('Check in at a hotel complete!')).toBeVisible()
})

test('who prefers to end their turns themselves holds the footer while speaking', async ({ page }) => {
  const home = await openHome(page, { hands_free_mode: false })
  await home.start()
  const footer = home.button('Hold to speak')
  await expect(footer).toBeVisible()
  await footer.hover()
  await page.mouse.down()
  await expect(home.button('Release to send')).toBeVisible()
  await page.waitForTimeout(1000) // a shorter press says nothing
  await page.mouse.up()
  await expect(home.button('Transcript')).toBeVisible()
})

async function openHome(page: Page, preferences = {}) {
  const { session } = await signIn(page)
  const headers = { Authorization: `Bearer ${session.access_token}` }
  await page.request.patch('/api/user/preferences', { headers, data: preferences })
  await page.goto('/')
  const button = (name: string) => page.getByRole('button', { name: new RegExp(`^${name}\\b`) }).first()
  const isIdle = () => expect(button('Start')).toBeEnabled()
  await isIdle()

  let latest = 0
  async function messages(conversation: number, wanted: string) {
    const answer = await page.request.get(`/control/room/messages?conversation=${conversation}`)
    const messages: { type: string }[] = await answer.json()
    return messages.filter(({ type }) => type === wanted)
  }
  return {
    button,
    messages,
    isIdleAgain: async () => {
      await expect(button('Start')).toBeDisabled()
      await isIdle()
    },
    /** The tutor has begun: whatever is sent now arrives. */
    async isTalking() {
      await expect(button('Close')).toBeVisible()
      await expect.poll(() => messages(latest, 'ai_response_started')).not.toEqual([])
    },
    /** Answers the id of the conversation. */
    async start(): Promise<number> {
      const created = page.waitForResponse('**/api/sessions')
      await button('Start').click()
      latest = (await (await created).json()).id
      return latest
    },
    suffer: (conversation: number, mishap: object) =>
      page.request.post('/control/room', { data: { conversation, ...mishap } }),
  }
}
