import { expect, type Page, test } from '@playwright/test'
import { failNext, signIn } from './app.ts'
import { browserWithSpeaker } from './microphone.ts'

test.use({ launchOptions: await browserWithSpeaker(), permissions: ['microphone'] })

test('an objective, from Start to its results and home to the next one', async ({ page }) => {
  test.setTimeout(120_000)
  const home = await openHome(page)
  await expect(page.getByRole('heading', { name: 'Check in at a hotel' })).toBeVisible()
  await home.start()
  // The microphone hears somebody speak, again and again: the tutor gets its answers.
  await expect(page.getByText('Check in at a hotel complete!')).toBeVisible({ timeout: 90_000 })

  await expect(page.getByText('Really great work!')).toBeVisible({ timeout: 30_000 })
  await expect(page.getByText('5 new vocab')).toBeVisible()
  await home.button('Continue').tap()
  await expect(page).toHaveURL(/streak-completed/)
  await home.button('Back').tap()
  await expect(page.getByRole('heading', { name: 'Take the train' })).toBeVisible()
  await home.start()
  await home.isTalking()
})

test('a conversation that is closed ends once, and the next can begin at once', async ({ page }) => {
  const home = await openHome(page)
  const first = await home.start()
  await home.isTalking()
  await home.button('Close').tap()
  await home.isIdle()
  await expect.poll(() => ends(page, first)).toBe(1)

  await home.start()
  await home.isTalking()
})

/** What can go wrong on the way into a conversation, and in it. */
const MISHAPS: Record<string, (page: Page) => Promise<unknown>> = {
  'the server makes no conversation': (page) => failNext(page, '/api/sessions', { status: 500 }),
  'the tutor ends it': (page) => page.request.post('/control', { data: { roomFaults: { endsByItself: true } } }),
}

async function openHome(page: Page) {
  await signIn(page, { kind: 'returning' })
  await page.goto('/')
  const button = (name: string) => page.getByRole('button', { name: new RegExp(`^${name}\\b`) }).first()
  const isIdle = () => expect(button('Start')).toBeEnabled({ timeout: 15_000 })
  await isIdle()
  return {
    button,
    isIdle,
    isTalking: () => expect(button('Close')).toBeVisible({ timeout: 15_000 }),
    /** Answers the id of the conversation. */
    async start(): Promise<number> {
      const created = page.waitForResponse('**/api/sessions')
      await button('Start').tap()
      return (await (await created).json()).id
    },
  }
}

async function ends(page: Page, conversation: number) {
  const answer = await page.request.get(`/control/room/messages?conversation=${conversation}`)
  const messages: { type: string }[] = await answer.json()
  return messages.filter(({ type }) => type === 'end_conversation').length
}
