/*
 * Drives the conversation engine through its developer page, with recorded speech as the
 * microphone. `openTalk` opens that page and returns the tools of a test: pressing buttons,
 * waiting for a status, changing the room and reading the message log. `join` remembers the id of
 * the new conversation, which `messages` and `controlRoom` need. Each call of `messages` uses up
 * what it returns, so its place in a test decides which turn is compared. Tests therefore wait for
 * a status first and read the log afterwards.
 */
import { expect, type Page, test } from '@playwright/test'
import { signIn, waitAfterTap } from './app.ts'
import { launchOptionsWithSpeech } from './microphone.ts'

// "Hold and speak" holds the button for 2.5 s. With shorter pauses, the microphone always plays some speech in that
// time.
test.use({ launchOptions: await launchOptionsWithSpeech({ silenceSeconds: 2.25 }), permissions: ['microphone'] })

test('a learner interrupts and pauses the tutor, and lets it repeat its answer', async ({ page }) => {
  const talk = await openTalk(page)
  await talk.press('Hands-free off')
  await talk.join()
  await talk.expectStatus('LISTENING')
  // The whole log since joining. It has no `→` entry: the tutor begins without being asked by the
  // app.
  expect(await talk.messages()).toEqual([
    '← session_initialized',
    '← ai_response_started',
    '← new_conversation_item',
    '← update_convo_transcript',
    '← audio_generation_complete',
    '← session_tip',
  ])

  // The recorded list below has only one `→ get_response` for the two presses, so the brief one
  // asks for no answer.
  await talk.press('Press briefly')
  await page.waitForTimeout(500)
  await talk.press('Hold and speak')
  await talk.expectStatus('AI_RESPONDING')
  // A tap while the tutor speaks interrupts it, which the app reports as `→ cancel_response`.
  await talk.press('Tap')
  await talk.expectStatus('LISTENING')
  const answer = await talk.messages()
  expect(answer.filter(isFromApp)).toEqual([
    '→ clear_input_audio',
    '→ clear_input_audio',
    '→ clear_input_audio',
    '→ get_response',
    '→ cancel_response',
  ])
  // The number of further messages depends on how soon the learner interrupts the tutor.
  expect(answer.filter((message) => !isFromApp(message)).slice(0, 5)).toEqual([
    '← new_conversation_item',
    '← update_convo_transcript',
    '← ai_response_started',
    '← new_conversation_item',
    '← update_convo_transcript',
  ])

  await talk.press('Repeat')
  await talk.expectStatus('AI_RESPONDING')
  await expect(page.getByTestId('subtitles')).not.toBeEmpty()
  await talk.press('Pause')
  await waitAfterTap(page)
  // The first tap after a pause continues the answer, hence `→ resume` and no `→ cancel_response`.
  // The tutor then speaks to its end, as `← audio_generation_complete` shows.
  await talk.press('Tap')
  await talk.expectStatus('LISTENING')
  const repetition = await talk.messages()
  expect(repetition.filter(isFromApp)).toEqual(['→ repeat', '→ pause', '→ resume'])
  expect(repetition.filter((message) => !isFromApp(message))).toEqual([
    '← ai_response_started',
    '← new_conversation_item',
    '← update_convo_transcript',
    '← audio_generation_complete',
    '← session_tip',
  ])

  await talk.press('Type a turn')
  await talk.expectStatus('AI_RESPONDING')
  await talk.press('End')
  // Each attempt reads only the messages that are new since the previous one. This works because a
  // single matching message is enough.
  await expect.poll(talk.messages).toContain('← conversation_ended')
  await talk.press('Leave')
  await expect(page.getByTestId('room')).toHaveText('disconnected')
})

test('silence ends a hands-free turn, whether the app or the agent detects it', async ({ page }) => {
  const talk = await openTalk(page)
  await talk.press('Hands-free on')
  await talk.join('Join simply')
  await talk.expectStatus('LISTENING')
  // Discards the messages of the greeting, so that index 0 below is the first message of the
  // learner's turn.
  await talk.messages()
  await talk.expectStatus('AI_RESPONDING')
  // After `Join simply`, the app notices the silence and asks for the answer itself.
  expect((await talk.messages())[0]).toBe('→ get_response')
  await talk.press('End')

  // The second conversation gets a new id and an empty log position from `join`, so nothing of the
  // first one is compared.
  await talk.join()
  await talk.expectStatus('LISTENING')
  await talk.messages()
  await talk.expectStatus('AI_RESPONDING')
  // Kept in a variable because both checks need the same messages. A second call would return only
  // newer ones.
  const messages = await talk.messages()
  expect(messages).toContain('← user_speech_stopped')
  // Here the agent detects the silence. A request from the app as well would ask for the answer
  // twice.
  expect(messages).not.toContain('→ get_response')
})

test('the app reconnects to a lost room and keeps the transcript', async ({ page }) => {
  const talk = await openTalk(page)
  await talk.press('Hands-free off')
  await talk.join()
  await talk.expectStatus('LISTENING')
  const transcript = await page.getByTestId('turn').allTextContents()
  expect(transcript).toHaveLength(1)

  // A real server resumes a cut connection, without a visible interruption.
  for (const action of process.env.LIVEKIT_URL ? ['delete'] : ['cut', 'delete']) {
    await talk.controlRoom(action)
    await talk.expectStatus('RECONNECTING')
    await talk.expectStatus('LISTENING')
  }
  // Unlike a lost room, a missing tutor is not replaced automatically. The learner has to press
  // `Retry`.
  await talk.controlRoom('agentLeaves')
  await talk.expectStatus('CONNECT_FAILED')
  await talk.press('Retry')
  await talk.expectStatus('LISTENING')
  // The transcript still has its one turn with the same text, so reconnecting neither empties it
  // nor adds a second greeting.
  expect(await page.getByTestId('turn').allTextContents()).toEqual(transcript)

  await talk.press('Repeat')
  await talk.expectStatus('AI_RESPONDING')
  await talk.press('Pause')
  await talk.controlRoom('delete')
  await talk.expectStatus('RECONNECTING')
  await talk.expectStatus('AI_RESPONDING')
  // This also uses up the `→ repeat` of the button above. The one expected at the end must
  // therefore have been sent later.
  await expect.poll(talk.messages).toContain('← session_initialized')
  await waitAfterTap(page)
  await talk.press('Tap') // the new tutor knows nothing about the pause
  await talk.expectStatus('LISTENING')
  expect(await talk.messages()).toContain('→ repeat')
})

test('the learner gets the turn although the connection was lost when the answer ended', async ({ page, context }) => {
  test.skip(
    !process.env.LIVEKIT_URL,
    'Only a real LiveKit server resumes a connection, without reporting what was missed',
  )
  const talk = await openTalk(page)
  await talk.press('Hands-free off')
  await talk.join()
  // By this word, the server has reported that the tutor speaks.
  await expect(page.getByTestId('subtitles')).toContainText('Hotel')
  await context.setOffline(true)
  await talk.controlRoom('cut')
  await page.waitForTimeout(4000)
  await context.setOffline(false)
  // The message that ends the answer was missed while offline, so the app must reach this status
  // without it.
  await talk.expectStatus('LISTENING')
})

test('a conversation waits until the learner allows the microphone', async ({ page, context }) => {
  // Removes the permission that the file grants to all its tests, so that the app has to ask.
  await context.clearPermissions()
  const talk = await openTalk(page)
  await talk.press('Join')
  const allow = page.getByRole('button', { name: 'Allow Microphone' })
  await allow.click()
  await expect(allow).toBeHidden()
  await talk.expectStatus('AI_RESPONDING')
  await talk.press('End')

  // An empty list counts as a refusal here, not as an open question: the app shows that access is
  // off instead of offering `Allow Microphone`.
  await context.grantPermissions([])
  await talk.press('Join')
  await expect(page.getByText('Microphone access is off')).toBeVisible()
  await context.grantPermissions(['microphone'])
  // No button is pressed after the permission returns. The app notices the change and joins by
  // itself.
  await talk.expectStatus('AI_RESPONDING')
  await expect(page.getByText('Microphone access is off')).toBeHidden()
})

test('a learner without a microphone can use a simulated voice', async ({ page }) => {
  // The script runs before those of the page, so the app never sees the real functions. It must be
  // added before `openTalk` loads the page.
  await page.addInitScript(() => {
    navigator.mediaDevices.getUserMedia = () => Promise.reject(new DOMException('', 'NotFoundError'))
    // The state stays `prompt`, so the failure comes from the missing device and not from a
    // refusal. The `EventTarget` lets the app listen for changes, though none will come.
    navigator.permissions.query = async () => Object.assign(new EventTarget(), { state: 'prompt' }) as PermissionStatus
  })
  const talk = await openTalk(page)
  await talk.press('Join')
  await talk.press('Allow Microphone')
  await waitAfterTap(page)
  await talk.press('Open Settings')
  await expect(page.getByText('No microphone found')).toBeVisible()
  await talk.press('Speak for me')
  // The tutor's greeting, the simulated learner, and the tutor's answer.
  await expect(page.getByTestId('turn')).toHaveCount(3)
})

const isFromApp = (message: string) => message.startsWith('→')

/** Opens the developer page of the conversation engine as a new learner. */
async function openTalk(page: Page) {
  await signIn(page)
  await page.goto('/?dev=voice')
  const press = (name: string) => page.getByRole('button', { name, exact: true }).click()
  // Both values are set by `join`. After a plain `press('Join')` the id is still 0, so such a test
  // cannot use `messages` or `controlRoom`.
  let conversation = 0
  let seenCount = 0

  return {
    press,
    expectStatus: (status: string) => expect(page.getByTestId('status')).toHaveText(status),
    async join(name = 'Join') {
      // Starts waiting before the press. Otherwise a quick response could arrive unnoticed and the
      // wait would time out.
      const created = page.waitForResponse('**/api/sessions')
      await press(name)
      conversation = (await (await created).json()).id
      seenCount = 0
    },
    /**
     * Returns the messages between app (→) and agent (←) since the last call, without those that are sent regularly.
     */
    async messages() {
      const answer = await page.request.get(`/control/room/messages?conversation=${conversation}`)
      const log: { from: 'app' | 'agent'; type: string }[] = await answer.json()
      const newMessages = log.slice(seenCount)
      // Counts the unfiltered log, because the next `slice` applies to that. If 6 entries arrive
      // and 2 are regular updates, 4 are returned but the position moves on by 6.
      seenCount = log.length
      return newMessages
        .filter(({ type }) => type !== 'duration_update' && type !== 'token_update')
        .map(({ from, type }) => `${from === 'app' ? '→' : '←'} ${type}`)
    },
    // Reads the id when it is called, so it acts on the conversation joined last.
    controlRoom: (action: string) => page.request.post('/control/room', { data: { action, conversation } }),
  }
}
