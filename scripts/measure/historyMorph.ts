import { chromium, type Page } from '@playwright/test'
import { signIn } from '../../journeys/app.ts'
import { findBrowser, phone } from '../../journeys/browser.ts'
import { countCommits } from './pagerDrag.ts'
import { frames, SCENE_SECONDS } from './sceneFrames.ts'

const PAST_CHAPTERS = 12

/** The largest change that the home's canvas goes through: its card grows into a long history. Beside it the idle home. */
export async function measure(address: string) {
  const browser = await chromium.launch(await findBrowser())
  const page = await browser.newPage({ ...phone, baseURL: address })
  await page.addInitScript(countCommits)
  await signIn(page, { chapters: PAST_CHAPTERS })
  await page.goto('/')
  const button = (name: string) => page.getByRole('button', { name, exact: true })
  await button('Start').click({ trial: true })
  await page.waitForTimeout(5000)

  const idle = await load(page)
  await button('My progress').click({ position: { x: 201, y: 70 } })
  await page.waitForTimeout(2000)
  await button('History').click()
  const history = await load(page)
  await button('First conversations').first().click()
  const chapter = await load(page)
  await browser.close()
  return { 'idle home': idle, 'card to history': history, 'row to chapter': chapter }
}

async function load(page: Page) {
  const tools = await page.context().newCDPSession(page)
  await tools.send('Performance.enable')
  const scriptTime = async () => {
    const { metrics } = await tools.send('Performance.getMetrics')
    return metrics.find(({ name }) => name === 'ScriptDuration')?.value ?? 0
  }
  const commits = () => page.evaluate(() => (window as unknown as { commits: number }).commits)
  const [scriptBefore, commitsBefore] = [await scriptTime(), await commits()]
  const drawn = await frames(page)
  return {
    ...drawn,
    'script, ms/s': Math.round((1000 * ((await scriptTime()) - scriptBefore)) / SCENE_SECONDS),
    renders: (await commits()) - commitsBefore,
  }
}
