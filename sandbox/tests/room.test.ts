/** @jest-environment node */

import { type Browser, chromium, type Page } from '@playwright/test'
import { findBrowser } from '../../journeys/browser'
import { type Sandbox, startSandbox } from './startSandbox'

// Also applies to the hooks. Jest's default of 5 seconds would end a test before the 20 seconds
// that each `noted` may wait.
jest.setTimeout(60_000)

let sandbox: Sandbox
let browser: Browser
beforeAll(async () => {
  sandbox = await startSandbox()
  browser = await chromium.launch(await findBrowser())
})
afterAll(async () => {
  // `afterAll` also runs when `beforeAll` has failed halfway, so either variable may still be
  // unset.
  await browser?.close()
  await sandbox?.stop()
})

/** A learner in the browser, with the client library as it comes and one conversation to join. */
async function openConversation() {
  const learner = await sandbox.learner({ language: 'Spanish' })
  const { body } = await learner.api('POST', '/sessions', { deviceInfo: '{}' })
  const page = await browser.newPage()
  // Navigation comes before the scripts, because loading a page discards the scripts added to the
  // one before.
  await page.goto(`${sandbox.address}/control`)
  await page.addScriptTag({ path: 'node_modules/livekit-client/dist/livekit-client.umd.js' })
  await page.addScriptTag({ path: 'sandbox/tests/roomClient.js' })
  return {
    page,
    join: (token: string = body.token) => run(page, `join('${sandbox.address.replace('http', 'ws')}', '${token}')`),
    newToken: async () => (await learner.api('POST', `/sessions/${body.id}/connect`, {})).body.token,
    mishap: (action: string) => sandbox.request('POST', '/control/room', { action, conversation: body.id }),
  }
}

// As text: the functions of a test are compiled for another world than the page's.
const run = (page: Page, code: string) => page.evaluate<unknown>(code)
/**
 * `splice(0)` returns the notes and empties the list in the page, so each call gives what has
 * happened since the last one. `noted` also finds old notes: take them before waiting for a note
 * that has occurred already.
 */
const takeNotes = (page: Page) => run(page, 'notes.splice(0)')
const noted = (page: Page, note: string) => page.waitForFunction(`notes.includes('${note}')`, null, { timeout: 20_000 })

/**
 * The order counts, since the tests compare whole lists. `session_tip` comes last, so a test that
 * has waited for it has the complete turn.
 */
const TUTOR_TURN = [
  'ai_response_started',
  'new_conversation_item assistant',
  'speaking',
  'subtitles',
  'update_convo_transcript',
  'audio_generation_complete',
  'silent',
  'session_tip',
]

it('refuses a token that it has not signed', async () => {
  const { join } = await openConversation()
  await expect(join('forged')).rejects.toThrow('invalid token')
})

it('takes turns: the tutor speaks, the learner answers, the tutor goes on', async () => {
  const { page, join } = await openConversation()
  await join()
  await noted(page, 'session_tip')
  expect(await takeNotes(page)).toEqual(['session_initialized', ...TUTOR_TURN])
  expect(await run(page, 'loudest')).toBeGreaterThan(0.1)
  expect(await run(page, 'subtitles')).toContain('¿')

  // The steps are chained: the input is cleared before the microphone opens, and the microphone is
  // muted before the answer is requested. The 1.5 seconds between them are the learner's speech.
  await run(page, `say('clear_input_audio').then(() => microphone.unmute())`)
  await page.waitForTimeout(1500)
  await run(page, `microphone.mute().then(() => say('get_response'))`)
  await noted(page, 'session_tip')
  expect(await takeNotes(page)).toEqual(['new_conversation_item user', 'update_convo_transcript', ...TUTOR_TURN])
})

it('comes back by itself after a broken line, and the learner has the turn', async () => {
  const room = await openConversation()
  await room.join()
  await noted(room.page, 'speaking')
  await room.mishap('cut')
  await noted(room.page, 'reconnected')
  await takeNotes(room.page)

  // The line was cut while the tutor was speaking. A second without notes shows that the tutor
  // doesn't start again unasked, and the text message then gets an answer.
  await room.page.waitForTimeout(1000)
  expect(await takeNotes(room.page)).toEqual([])
  await run(room.page, `say('submit_text_message', { text: 'Hola' })`)
  await noted(room.page, 'speaking')
})

it('keeps the conversation when its room is deleted', async () => {
  const room = await openConversation()
  await room.join()
  await noted(room.page, 'session_tip')
  await room.mishap('delete')
  await noted(room.page, 'disconnected ROOM_DELETED')
  // Removes the `session_initialized` of the first visit, which would otherwise satisfy the wait
  // after joining again.
  await takeNotes(room.page)

  await room.join(await room.newToken())
  await noted(room.page, 'session_initialized')
  const said = await run(room.page, 'subtitles')
  // The array must match in length too, so the resumed transcript holds the tutor's one line and
  // nothing else.
  expect(await run(room.page, 'session')).toMatchObject({ is_resumed: true, transcript: [{ transcript: said }] })
})
