import { expect, type Page } from '@playwright/test'
import { signIn } from './app.ts'
import { quietSpeaker } from './microphone.ts'

/** Opens the home as a new learner. Returns functions for talks with the tutor. */
export async function openHome(page: Page, preferences = {}) {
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
      await expect(page.getByRole('button', { name: /^Start/, disabled: false })).toHaveCount(0)
      await isIdle()
    },
    /** Waits until the tutor has begun to speak. From then on, the app receives messages. */
    async isTalking() {
      await expect(button('Close')).toBeVisible()
      await expect.poll(() => messages(latest, 'ai_response_started')).not.toEqual([])
    },
    /** Clicks `from` and returns the ID of the new conversation. */
    async start(from = button('Start')): Promise<number> {
      // For every kind of talk, the request that creates it contains `deviceInfo`.
      const created = page.waitForResponse((answer) => !!answer.request().postData()?.includes('deviceInfo'))
      await from.click()
      latest = (await (await created).json()).id
      return latest
    },
    suffer: (conversation: number, mishap: object) =>
      page.request.post('/control/room', { data: { conversation, ...mishap } }),
  }
}

/** Opens the home with a silent microphone, and shows the card of the free chat. */
export async function openChat(page: Page) {
  await quietSpeaker(page)
  const home = await openHome(page)
  await page.getByRole('heading', { name: 'Check in at a hotel' }).click()
  await expect(page.getByRole('heading', { name: 'Chat with Brimo' })).toBeVisible()
  return home
}

/** Clicks a bubble. `force` skips the wait for a fixed position, because bubbles never stop moving. */
export const tapBubble = (page: Page, text: string) => page.getByRole('button', { name: text }).click({ force: true })
