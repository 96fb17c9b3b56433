/*
 * Practises vocab in two ways: by voice with the coach, and by cards in a quick review. In the
 * first test, a hum from `replaceMicrophone` stands for the learner's voice, and its length
 * decides whether the coach gets a whole sentence. Afterwards, `getEvaluationIds` reads the
 * messages of the conversation's room and compares the prompts with the evaluations and results.
 * The second test answers ten cards and waits for each to be saved and gone before it touches the
 * next.
 */
import { expect, type Page, test } from '@playwright/test'
import { failNext, press, signIn, waitAfterTap } from './app.ts'
import { drag } from './finger.ts'
import { replaceMicrophone } from './microphone.ts'

test.use({ permissions: ['microphone'] })

test('the coach reacts to right, wrong and missing answers, and the next practice can begin', async ({ page }) => {
  // Comes before the page is opened, because the replacement takes effect when a page loads.
  const speak = await replaceMicrophone(page)
  await signIn(page)
  await page.goto('/new/vocab')
  await press(page, 'Select')
  for (const index of [0, 1, 2]) await page.getByRole('checkbox').nth(index).click()
  // This wait and the one for the socket are set up before the practice begins, as both events can
  // follow the tap at once.
  const practiceResponse = page.waitForResponse('**/api/vocab/practice')
  const roomSocket = page.waitForEvent('websocket', (socket) => socket.url().includes('/rtc/'))
  await press(page, 'Practice (3)')
  const conversation = conversationIdIn(await (await practiceResponse).json())

  // The app must have opened the microphone before `speak` is called. Until then there is no gain
  // node, and the hum would silently be dropped.
  await expectListening(page)
  await speak(3)
  await press(page, 'Continue')

  await expectListening(page)
  await speak(0.2) // too short for a whole sentence
  await expect(page.getByRole('button', { name: 'Try again' })).toBeVisible()
  await expect(page.getByRole('group').filter({ hasText: 'Try again' })).toBeFocused()
  await press(page, 'Try again')
  await expectListening(page)
  // Uses the keyboard here, so the checks that follow show where the focus goes when the pressed
  // button disappears.
  await pressKey(page, "I don't know")
  await expect(page.getByRole('group', { name: '¿Para cuántas noches?' })).toBeFocused()
  await pressKey(page, 'Skip')
  await expect(page.getByRole('group', { name: 'Practice' })).toBeFocused()

  await expect(page.getByText('Respond in Spanish')).toBeVisible()
  await press(page, "I don't know")
  await press(page, 'Mastered')

  await expect(page.getByText('Practice complete!')).toBeVisible()
  await expect(page.getByText('100%')).toBeVisible()
  await expect(page.getByRole('heading', { name: 'Really great work!' })).toBeFocused()
  expect((await roomSocket).isClosed()).toBe(true) // the voice room is closed while the learner reads the results
  await press(page, 'Continue')
  await expect(page.getByRole('img', { name: '7 Days Streak' })).toBeVisible()
  await waitAfterTap(page) // this button is where the other "Continue" was
  await press(page, 'Continue')

  const prompts = await getEvaluationIds(page, conversation, 'play_prompt')
  // Three words give four prompts, because the second word is asked again after "Try again". Each
  // prompt has its own ID, so a repeated ID would make the set smaller than 4.
  expect(new Set(prompts).size).toBe(4)
  expect(await getEvaluationIds(page, conversation, 'start_evaluation')).toEqual(prompts)
  expect(await getEvaluationIds(page, conversation, 'evaluation_result')).toEqual(prompts.slice(0, 2))

  await page.getByRole('button', { name: /New vocab/ }).click()
  await press(page, 'Practice')
  await expectListening(page)
})

test('a quick review saves the answers, and celebrates a longer streak even if the server is slow', async ({
  page,
}) => {
  await signIn(page)
  await page.goto('/new/vocab')
  await press(page, 'Practice')
  await press(page, 'Practice Types')
  await expect(page.getByRole('button', { name: 'Vocab Coach', pressed: true })).toBeVisible()
  await press(page, 'Quick Review')
  await press(page, 'Keep going')
  await expect(page.getByRole('button', { name: 'Practice Types' })).toHaveAttribute('tabindex', '0')

  // Holds back the answer about the practice for two seconds. The streak page must still appear
  // after Continue.
  await failNext(page, '/user/practice', { delay: 2000 })
  for (let word = 1; word <= 10; word++) {
    // Set up before the answer is given, because the response could arrive before a later wait
    // begins.
    const saved = page.waitForResponse(/user_vocab/)
    // A handle stays with this card's own button. A locator would search again and could find the
    // button of the next card, so the wait for its disappearance would not end.
    const card = await page.getByRole('button', { name: 'Listen' }).elementHandle()
    // Odd words are dragged up by 150 pixels and even ones use the button, so each way answers
    // five of the ten cards.
    if (word % 2) await drag(page, { x: 200, y: 500 }, { x: 200, y: 350 })
    else await press(page, 'Mastered')
    await saved
    await card?.waitForElementState('hidden') // the next card can't be answered before this one has left
  }
  await expect(page.getByText('100%')).toBeVisible()
  await expect(page.getByText('Practice complete!')).toHaveCount(0) // screen readers would still read it
  await press(page, 'Continue')
  await expect(page).toHaveURL(/streak-completed/)
  await page.goto('/new/vocab')
  await expect(page.getByRole('tab', { name: 'Mastered (13)' })).toBeVisible()
})

const expectListening = (page: Page) => expect(page.getByText("I'm listening")).toBeVisible()

async function pressKey(page: Page, name: string) {
  const button = page.getByRole('button', { name, exact: true })
  await expect(button).toBeEnabled() // unlike `click`, `press` does not wait for this
  await button.press('Enter')
}

/** Returns the ID of the conversation. The access token contains it in the name of the room. */
const conversationIdIn = ({ token }: { token: string }) =>
  Number(JSON.parse(atob(token.split('.')[1] ?? '')).video.room.split('-')[1])

/** Returns the evaluation IDs of all messages with this type. */
async function getEvaluationIds(page: Page, conversation: number, wantedType: string): Promise<string[]> {
  const answer = await page.request.get(`/control/room/messages?conversation=${conversation}`)
  const messages: { type: string; data?: { evaluationId: string } }[] = await answer.json()
  // An empty array adds nothing to the result of `flatMap`, so other types and messages without
  // data drop out. The rest keep the order of the room, which the comparisons above depend on.
  return messages.flatMap(({ type, data }) => (type === wantedType && data ? data.evaluationId : []))
}
