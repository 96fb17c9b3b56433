/*
 * Measures two things one after the other, each in its own browser: how long joining a voice room
 * takes, and how much memory the page holds over many turns. Both sign in through `openPage` and
 * press the buttons of a developer page. The joins alternate between that page and a second one
 * with the bare client, and each leaves its room before the next begins. The memory readings
 * become one string, from the earliest to the latest.
 */
import { type Browser, chromium, type Page } from '@playwright/test'
import type * as LiveKit from 'livekit-client'
import { signIn } from '../../journeys/app.ts'
import { findBrowser, phone } from '../../journeys/browser.ts'
import { median } from '../pageMetrics.ts'

export async function measure(address: string) {
  return { ...(await measureJoins(address)), 'held through an hour of turns, MB': await measureLongTalk(address) }
}

const JOINS = 7

/** Measures the time to join a voice room. Compares it with the LiveKit client without the app. */
async function measureJoins(address: string) {
  const browser = await chromium.launch(await findBrowser())
  const app = await openPage(browser, address, '/?dev=voice')
  const bare = await openPage(browser, address, '/?dev=hello')
  await bare.page.addScriptTag({ path: 'node_modules/livekit-client/dist/livekit-client.umd.js' })

  const times = { app: [] as number[], bare: [] as number[] }
  // The first round doesn't count, because it also loads the client and opens the microphone.
  for (let round = 0; round <= JOINS; round++) {
    const measured = { app: await joinByApp(app.page), bare: await joinAlone(bare.page, bare.token) }
    // The loop includes `JOINS` itself, so there are eight rounds, of which the last seven count.
    if (round === 0) continue
    times.app.push(measured.app)
    times.bare.push(measured.bare)
  }
  await browser.close()
  return { 'join by the app, ms': median(times.app), 'join by the client alone, ms': median(times.bare) }
}

async function openPage(browser: Browser, address: string, path: string) {
  // A context of its own keeps the sign-in of each page apart, and grants the microphone without a
  // question to the user.
  const context = await browser.newContext({ ...phone, baseURL: address, permissions: ['microphone'] })
  const page = await context.newPage()
  const { session } = await signIn(page)
  await page.goto(path)
  return { page, token: session.access_token }
}

async function joinByApp(page: Page) {
  const press = (name: string) => page.getByRole('button', { name, exact: true }).click()
  await press('Join')
  const join = await page.waitForFunction(() => performance.getEntriesByName('join')[0]?.duration)
  // Without this, the next round would find the old entry at index 0 and return its duration
  // again.
  await page.evaluate(() => performance.clearMeasures('join'))
  await press('End')
  await press('Leave')
  // The next round presses `Join` again, so it has to wait until this room is closed.
  await page.getByText('disconnected').waitFor()
  return Number(await join.jsonValue())
}

async function joinAlone(page: Page, accessToken: string) {
  return page.evaluate(async (accessToken) => {
    const { Room, setLogLevel } = (window as unknown as { LivekitClient: typeof LiveKit }).LivekitClient
    setLogLevel('warn')
    const answer = await fetch('/api/sessions', {
      method: 'POST',
      headers: { Authorization: `Bearer ${accessToken}`, 'Content-Type': 'application/json' },
      body: '{}',
    })
    const { token } = await answer.json()
    // Starts after the answer with the token, so only the connection and the microphone count, not
    // the request.
    const start = performance.now()
    const room = new Room()
    await room.connect(location.origin.replace('http', 'ws'), token)
    const microphone = await room.localParticipant.setMicrophoneEnabled(true)
    await microphone?.mute()
    const duration = performance.now() - start
    await room.disconnect()
    return duration
  }, accessToken)
}

/** About as many turns as in one hour. Here, each turn is much shorter. */
const TURNS = 240

/** Measures the page's memory several times during a long conversation, to find memory leaks. */
async function measureLongTalk(address: string) {
  const browser = await chromium.launch(await findBrowser())
  const { page } = await openPage(browser, address, '/?dev=voice')
  const press = (name: string) => page.getByRole('button', { name, exact: true }).click()
  const hasStatus = (status: string) => page.getByTestId('status').getByText(status, { exact: true }).waitFor()
  const protocol = await page.context().newCDPSession(page)
  async function getUsedMegabytes() {
    // Collecting garbage first leaves only memory that is still held. Otherwise a reading would
    // depend on when the browser last cleaned up.
    await protocol.send('HeapProfiler.collectGarbage')
    const { usedSize } = await protocol.send('Runtime.getHeapUsage')
    return Number((usedSize / 1024 / 1024).toFixed(1))
  }

  await press('Join')
  await hasStatus('AI_RESPONDING')
  const memory: number[] = []
  for (let turn = 0; turn <= TURNS; turn++) {
    // With 240 turns, this is true at the turns 20, 80, 140 and 200. Another reading follows the
    // loop, so the result has five numbers.
    if (turn % (TURNS / 4) === 20) memory.push(await getUsedMegabytes())
    await press('Tap')
    // Waiting for the status after each press keeps the turns in step: the next press comes only
    // when the page has reacted to the last one.
    await hasStatus('LISTENING')
    await press('Type a turn')
    await hasStatus('AI_RESPONDING')
  }
  memory.push(await getUsedMegabytes())
  await browser.close()
  return memory.join(' → ')
}
