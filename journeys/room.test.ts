/*
 * Tests the voice room from the outside, with a plain LiveKit client in a real browser page.
 * openConversation creates a learner and a conversation over HTTP, then loads that client, whose
 * globals (`join`, `say`, `notes`, `microphone`) are reached through page.evaluate. Events arrive
 * as short texts in `notes`: waitForNote looks for one without removing it, while takeNotes
 * returns the list and empties it. So a test calls takeNotes between two turns, or the second wait
 * would end at once with a note of the first.
 */
import { expect, type Page, test } from '@playwright/test'

test.use({ permissions: ['microphone'] })

const TUTOR_TURN = [
  'ai_response_started',
  'new_conversation_item assistant',
  'update_convo_transcript',
  'audio_generation_complete',
  'subtitles',
  'session_tip',
]
/** Servers report late who is speaking. */
const isMessage = (note: string) => note !== 'speaking' && note !== 'silent'

test('the voice room rejects a forged token', async ({ page }) => {
  const room = await openConversation(page)
  await expect(room.join('forged')).rejects.toThrow('invalid token')
})

test('the tutor speaks, the learner answers, and the tutor speaks again', async ({ page }) => {
  const room = await openConversation(page)
  await room.join()
  await room.waitForNote('session_tip')
  expect((await room.takeNotes()).filter(isMessage)).toEqual(['session_initialized', ...TUTOR_TURN])
  expect(await page.evaluate('loudest')).toBeGreaterThan(0.1)
  expect(await page.evaluate('subtitles')).toContain('¿')

  // The test decides when the learner's turn starts and ends: earlier input is cleared before the
  // microphone opens, about 1.5 seconds of sound follow, and a response is requested after muting.
  // The promises are chained, so each step waits for the one before it.
  await page.evaluate(`say('clear_input_audio').then(() => microphone.unmute())`)
  await page.waitForTimeout(1500)
  await page.evaluate(`microphone.mute().then(() => say('get_response'))`)
  await room.waitForNote('session_tip')
  const answer = ['new_conversation_item user', 'update_convo_transcript', ...TUTOR_TURN]
  expect((await room.takeNotes()).filter(isMessage)).toEqual(answer)
})

test('the client reconnects after a lost connection, and the tutor has not noticed it', async ({ page }) => {
  const room = await openConversation(page)
  await room.join()
  await room.waitForNote('speaking')
  await room.controlRoom('cut')
  await room.waitForNote('reconnected')
  await room.takeNotes()
  await page.evaluate(`say('submit_text_message', { text: 'Hola' })`)
  await room.waitForNote('session_tip')
  // The notes up to the reconnection were dropped above, so `session_initialized` would mean here
  // that the session had been started again.
  expect(await room.takeNotes()).not.toContain('session_initialized')
})

test('a conversation continues in a new room after its room was deleted', async ({ page }) => {
  const room = await openConversation(page)
  await room.join()
  await room.waitForNote('session_tip')
  await room.controlRoom('delete')
  await room.waitForNote('disconnected ROOM_DELETED')
  await room.takeNotes()

  await room.join(await room.newToken())
  await room.waitForNote('session_initialized')
  const transcript = await page.evaluate('subtitles')
  // toMatchObject also compares the length of arrays, so the resumed transcript must hold exactly
  // one item, with the text that the subtitles had in the deleted room.
  expect(await page.evaluate('session')).toMatchObject({ is_resumed: true, transcript: [{ transcript }] })
})

test('the speaking time is the last duration that the app has reported', async ({ page }) => {
  const room = await openConversation(page)
  await room.join()
  await room.waitForNote('session_tip')
  const before = await room.secondsSpoken()
  for (const duration of [1000, 3000]) await page.evaluate(`say('duration_update', { duration: ${duration} })`)
  await page.evaluate(`say('end_conversation', {})`)
  await room.waitForNote('conversation_ended')
  // Adding the reports up would give 4000. The precision of -1 accepts a difference below 5, so
  // the total must grow by about 3000.
  expect((await room.secondsSpoken()) - before).toBeCloseTo(3000, -1)
})

/** Creates a conversation and loads the unmodified LiveKit client, without the app. */
async function openConversation(page: Page) {
  const post = async (path: string, data: object, headers = {}) =>
    (await page.request.post(path, { data, headers })).json()
  const learner = await post('/control/learners', { language: 'Spanish' })
  const headers = { Authorization: `Bearer ${learner.session.access_token}` }
  const { id, token } = await post('/api/sessions', { deviceInfo: '{}' }, headers)

  await page.goto('/control')
  await page.addScriptTag({ path: 'node_modules/livekit-client/dist/livekit-client.umd.js' })
  await page.addScriptTag({ path: 'journeys/roomClient.js' })
  return {
    join: (pass = token) => page.evaluate(`join('${pass}')`),
    newToken: async () => (await post(`/api/sessions/${id}/connect`, {}, headers)).token,
    controlRoom: (action: string) => post('/control/room', { action, conversation: id }),
    waitForNote: (note: string) => page.waitForFunction(`notes.includes('${note}')`),
    secondsSpoken: async () =>
      (await (await page.request.get('/api/user/stats', { headers })).json()).total_speaking_time,
    takeNotes: () => page.evaluate<string[]>('notes.splice(0)'),
  }
}
