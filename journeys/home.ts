import { expect, type Page } from '@playwright/test'
import { signIn } from './app.ts'
import { replaceMicrophone } from './microphone.ts'

/** Opens the home as a new learner. Returns functions for talks with the tutor. */
export async function openHome(page: Page, preferences = {}) {
  const { session } = await signIn(page)
  const headers = { Authorization: `Bearer ${session.access_token}` }
  await page.request.patch('/api/user/preferences', { headers, data: preferences })
  await page.goto('/')
  const button = (name: string) => page.getByRole('button', { name: new RegExp(`^${name}\\b`) }).first()
  const expectIdle = () => expect(button('Start')).toBeEnabled()
  await expectIdle()

  let latestConversation = 0
  async function messages(conversation: number, ...wantedTypes: string[]) {
    const answer = await page.request.get(`/control/room/messages?conversation=${conversation}`)
    const messages: { type: string }[] = await answer.json()
    return messages.filter(({ type }) => wantedTypes.includes(type))
  }
  return {
    button,
    messages,
    expectIdleAgain: async () => {
      await expect(page.getByRole('button', { name: /^Start/, disabled: false })).toHaveCount(0)
      await expectIdle()
    },
    /**
     * Waits until the tutor has begun to speak, or the app has interrupted its greeting. From then on, messages of
     * `controlRoom` reach the app.
     */
    async waitForTutor() {
      await expect(button('Close')).toBeVisible()
      await expect.poll(() => messages(latestConversation, 'ai_response_started', 'cancel_response')).not.toEqual([])
    },
    /** Clicks `startButton` and returns the ID of the new conversation. */
    async start(startButton = button('Start')): Promise<number> {
      // For every kind of talk, the request that creates it contains `deviceInfo`.
      const created = page.waitForResponse((answer) => !!answer.request().postData()?.includes('deviceInfo'))
      await startButton.click()
      latestConversation = (await (await created).json()).id
      return latestConversation
    },
    controlRoom: (conversation: number, command: object) =>
      page.request.post('/control/room', { data: { conversation, ...command } }),
  }
}

/** Opens the home with a silent microphone, and shows the card of the free chat. */
export async function openChat(page: Page) {
  await replaceMicrophone(page)
  const home = await openHome(page)
  await page.getByRole('heading', { name: 'Check in at a hotel' }).click()
  await expect(page.getByRole('heading', { name: 'Chat with Brimo' })).toBeVisible()
  return home
}

/** Clicks a bubble. `force` skips the wait for a fixed position, because bubbles never stop moving. */
export async function tapBubble(page: Page, text: string) {
  const bubble = page.getByRole('button', { name: text })
  await expect(bubble).toBeEnabled()
  await bubble.click({ force: true })
}
