import { chromium, type Page } from '@playwright/test'
import { findBrowser, phone } from '../journeys/browser.ts'

/** Opens a new browser whose page has the size of a phone. */
export async function openPhone(address: string) {
  const browser = await chromium.launch(await findBrowser())
  const page = await browser.newPage({ ...phone, baseURL: address, permissions: ['microphone'] })
  await page.addInitScript(installCommitCounter)
  return { page, close: () => browser.close() }
}

/** Opens the home, waits until the app has finished starting, and returns the button that starts an objective. */
export async function openHome(page: Page) {
  await page.goto('/')
  const start = page.getByRole('button', { name: /^Start/ }).first()
  await start.click({ trial: true })
  await page.waitForTimeout(5000)
  return start
}

/** Returns how many times React has committed changes so far. */
export const getCommitCount = (page: Page) => page.evaluate(() => (window as unknown as { commits: number }).commits)

/** Runs in the page before its own scripts. Takes the place of React's developer tools to count commits. */
function installCommitCounter() {
  const counter = Object.assign(window, { commits: 0 })
  Object.assign(window, {
    __REACT_DEVTOOLS_GLOBAL_HOOK__: {
      supportsFiber: true,
      inject: () => 1,
      onCommitFiberRoot: () => counter.commits++,
      onCommitFiberUnmount() {},
      onPostCommitFiberRoot() {},
    },
  })
}

/**
 * Measures the page's work from now on. The returned function sums up the given Chrome metrics, for example
 * `ScriptDuration`, in ms per second. With "threadTicks", only CPU time counts, so that other programs don't affect
 * the result.
 */
export async function measureWork(page: Page, timeDomain: 'timeTicks' | 'threadTicks' = 'timeTicks') {
  const tools = await page.context().newCDPSession(page)
  await tools.send('Performance.enable', { timeDomain })
  const readMetrics = async () => {
    const { metrics } = await tools.send('Performance.getMetrics')
    return new Map(metrics.map(({ name, value }) => [name, value]))
  }
  const [startedAt, before] = [Date.now(), await readMetrics()]
  return async () => {
    const [now, seconds] = [await readMetrics(), (Date.now() - startedAt) / 1000]
    return (...kinds: string[]) =>
      Math.round(kinds.reduce((sum, kind) => sum + 1000 * (now.get(kind)! - before.get(kind)!), 0) / seconds)
  }
}

const SCENE_SECONDS = 4
const FRAME_MS = 1000 / 60

/** Measures for some seconds how smoothly the page is drawn. */
export async function measureFrames(page: Page) {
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

export function median(values: number[]) {
  return Math.round(values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)] ?? 0)
}
