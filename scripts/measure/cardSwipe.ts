import { chromium, type Page } from '@playwright/test'
import { signIn } from '../../journeys/app.ts'
import { findBrowser, phone } from '../../journeys/browser.ts'
import { drag } from '../../journeys/finger.ts'
import { countCommits } from './pagerDrag.ts'
import { frames } from './sceneFrames.ts'

const SWIPES = 4

/** Swiping through the cards of a practice: its frames, what it costs, and how often React draws for each card. */
export async function measure(address: string) {
  const browser = await chromium.launch(await findBrowser())
  const page = await browser.newPage({ ...phone, baseURL: address })
  await page.addInitScript(countCommits)
  await signIn(page)
  await page.goto('/new/vocab')
  for (const name of ['Practice', 'Practice Types', 'Quick Review', 'Keep going', 'Listen']) {
    const button = page.getByRole('button', { name, exact: true }).last()
    await button.click({ trial: name === 'Listen' })
  }
  await page.waitForTimeout(3000)

  const resting = await frames(page)
  const busy = await watchMainThread(page)
  const before = await commits(page)
  const swiping = frames(page)
  for (let swipe = 0; swipe < SWIPES; swipe++) {
    await drag(page, { x: 200, y: 550 }, { x: 200, y: 400 })
    await page.waitForTimeout(550)
  }
  const swiped = { ...(await swiping), 'main thread busy, %': await busy() }
  const drawn = (await commits(page)) - before
  await browser.close()
  return { resting, swiping: { ...swiped, 'commits for each card': Math.round(drawn / SWIPES) } }
}

const commits = (page: Page) => page.evaluate(() => (window as unknown as { commits: number }).commits)

/** Its own working time, which holds on a busy machine too. Answers the share since the call. */
async function watchMainThread(page: Page) {
  const browserTools = await page.context().newCDPSession(page)
  await browserTools.send('Performance.enable', { timeDomain: 'threadTicks' })
  const worked = async () => {
    const { metrics } = await browserTools.send('Performance.getMetrics')
    return metrics.find(({ name }) => name === 'TaskDuration')?.value ?? 0
  }
  const [startedAt, before] = [Date.now(), await worked()]
  return async () => Math.round((100_000 * ((await worked()) - before)) / (Date.now() - startedAt))
}
