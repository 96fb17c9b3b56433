/*
 * Loads three cases in a real browser, several times each: a blank app, the app for a new learner
 * and the app for a returning one. In `firstScreen`, a script in the page marks the first visible
 * content. The resources that ended before this mark are then matched by URL with the responses
 * that Playwright saw, to get their sizes. The blank app's result is also the divisor for the
 * other rows.
 */
import { gzipSync } from 'node:zlib'
import { type Browser, chromium, type Page, type Response } from '@playwright/test'
import { signIn } from '../../journeys/app.ts'
import { findBrowser, phone } from '../../journeys/browser.ts'
import { run } from '../run.ts'
import { startSandbox } from '../sandbox.ts'

const RUNS = 5

/**
 * Measures the time until the first screen is visible, and the size of the files that it needs. Compares both with an
 * app that shows a single word.
 */
export async function measure(address: string) {
  // Takes the next port, because the sandbox at `address` is still running: 8095 gives 8096.
  const blankApp = await startBlankApp(Number(new URL(address).port) + 1)
  const browser = await chromium.launch(await findBrowser())
  const blank = await firstScreen(browser, blankApp.address)
  const firstLaunch = await firstScreen(browser, address)
  const returning = await firstScreen(browser, address, (page) => signIn(page, { kind: 'returning' }))
  await browser.close()
  blankApp.stop()

  const row = ({ scripts, others, milliseconds }: typeof blank) => ({
    'JavaScript, kB gzip': Math.round(scripts),
    'times the blank app': Number((scripts / blank.scripts).toFixed(2)),
    'everything else, kB gzip': Math.round(others),
    'until it is visible, ms': Math.round(milliseconds),
  })
  return { 'blank app': row(blank), 'first launch': row(firstLaunch), 'returning learner': row(returning) }
}

async function startBlankApp(port: number) {
  // The output path counts from `scripts/measure/blank`, so three steps up lead to the
  // `dist/blank` that `startSandbox` gets below.
  const words = ['export', '--platform', 'web', '--output-dir', '../../../dist/blank']
  const env = { ...process.env, CI: '1', EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1' }
  const built = await run('expo', words, { cwd: 'scripts/measure/blank', stdio: ['ignore', 'ignore', 'inherit'], env })
  if (!built) throw new Error('The blank app could not be built')
  return startSandbox({ port, data: 'measure-blank', app: 'dist/blank' })
}

async function firstScreen(browser: Browser, address: string, prepare?: (page: Page) => Promise<unknown>) {
  const runs: { scripts: number; others: number; milliseconds: number }[] = []
  for (let run = 0; run < RUNS; run++) {
    // A page made directly by the browser has its own context, so no run finds files of an earlier
    // one in its cache.
    const page = await browser.newPage({ ...phone, baseURL: address })
    await prepare?.(page)
    await page.addInitScript(markFirstSight)
    const responses = new Map<string, Response>()
    page.on('response', (response) => responses.set(response.url(), response))
    await page.goto('/', { waitUntil: 'commit' })
    const firstSight = await page.waitForFunction(() => performance.getEntriesByName('first sight')[0]?.startTime)
    const milliseconds = Number(await firstSight.jsonValue())
    // Files that arrive later were not needed for the first screen.
    const neededUrls = await page.evaluate((visibleAt) => {
      // The HTML of the page isn't among the resource entries, so it doesn't count in the sizes.
      const resources = performance.getEntriesByType('resource') as PerformanceResourceTiming[]
      return resources.filter(({ responseEnd }) => responseEnd < visibleAt).map(({ name }) => name)
    }, milliseconds)
    const sizes = { scripts: 0, others: 0 }
    for (const response of neededUrls.map((url) => responses.get(url))) {
      const kind = response?.request().resourceType() === 'script' ? 'scripts' : 'others'
      // The body arrives unpacked. Compressing it here makes the sizes comparable, whatever
      // compression the server used.
      sizes[kind] += gzipSync((await response?.body()) ?? '').length / 1024
    }
    runs.push({ milliseconds, ...sizes })
    await page.close()
  }
  // With five runs, index 2 is the median by time. The sizes come from that same run and aren't
  // medians of their own.
  return runs.sort((a, b) => a.milliseconds - b.milliseconds)[Math.floor(RUNS / 2)]!
}

/**
 * Runs in the page before its own scripts. Marks the time when the first text appears, or the tutor, whose canvas
 * then gets a width.
 */
function markFirstSight() {
  const observer = new MutationObserver(() => {
    const root = document.getElementById('root')
    if (!root?.textContent.trim() && !root?.querySelector('canvas[width]')) return
    performance.mark('first sight')
    observer.disconnect()
  })
  // Watches the whole document, because `root` may not exist yet. The filter also turns on the
  // watching of attributes, which the canvas needs.
  observer.observe(document, { subtree: true, childList: true, attributeFilter: ['width'] })
}
