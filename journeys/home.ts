import { expect, type Page } from '@playwright/test'
import { signIn } from './app.ts'
import { quietSpeaker } from './microphone.ts'

/** A learner at home, who is about to talk with the tutor. */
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
    /** The tutor has begun: whatever is sent now arrives. */
    async isTalking() {
      await expect(button('Close')).toBeVisible()
      await expect.poll(() => messages(latest, 'ai_response_started')).not.toEqual([])
    },
    /** Answers the id of the conversation. */
    async start(from = button('Start')): Promise<number> {
      // Whatever kind of conversation it is: the app says what the device can do.
      const created = page.waitForResponse((answer) => !!answer.request().postData()?.includes('deviceInfo'))
      await from.click()
      latest = (await (await created).json()).id
      return latest
    },
    suffer: (conversation: number, mishap: object) =>
      page.request.post('/control/room', { data: { conversation, ...mishap } }),
  }
}

/** The same, beside the chat. The learner says nothing. */
export async function openChat(page: Page) {
  await quietSpeaker(page)
  const home = await openHome(page)
  await page.getByRole('heading', { name: 'Check in at a hotel' }).click()
  await expect(page.getByRole('heading', { name: 'Chat with Brimo' })).toBeVisible()
  return home
}

/** They never stand still. */
export const tapBubble = (page: Page, text: string) => page.getByRole('button', { name: text }).click({ force: true })
