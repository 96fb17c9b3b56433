import { chromium, type Page } from '@playwright/test'
import { signIn } from '../../journeys/app.ts'
import { findBrowser, phone } from '../../journeys/browser.ts'

export const SCENE_SECONDS = 4
const FRAME_MS = 1000 / 60

/** How smoothly the two great scenes of an objective play: its start and its celebration. */
export async function measure(address: string) {
  const browser = await chromium.launch(await findBrowser())
  const page = await browser.newPage({ ...phone, baseURL: address, permissions: ['microphone'] })
  await signIn(page)
  await page.goto('/')
  const start = page.getByRole('button', { name: /^Start/ }).first()
  await start.click({ trial: true })
  await page.waitForTimeout(3000)

  const idle = await frames(page)
  await start.click()
  const startScene = await frames(page)
  await page.getByRole('button', { name: 'Close' }).waitFor()
  for (const type of ['objective_complete', 'conversation_ended']) {
    await page.request.post('/control/room', { data: { action: 'send', message: { type, data: {} } } })
  }
  const celebration = await frames(page)
  await browser.close()
  return { 'idle home': idle, 'start scene': startScene, celebration }
}

export async function frames(page: Page) {
  const times = await page.evaluate(
    (seconds) =>
      new Promise<number[]>((resolve) => {
        const times: number[] = []
        const next = (now: number) => {
          times.push(now)
          if (now - times[0]! < seconds * 1000) requestAnimationFrame(next)
          else resolve(times)
        }
        requestAnimationFrame(next)
      }),
    SCENE_SECONDS,
  )
  const gaps = times.slice(1).map((time, index) => time - times[index]!)
  const dropped = gaps.reduce((sum, gap) => sum + Math.round(gap / FRAME_MS) - 1, 0)
  return {
    'dropped frames, %': Math.round((100 * dropped) / (dropped + gaps.length)),
    'longest frame, ms': Math.round(Math.max(...gaps)),
  }
}
