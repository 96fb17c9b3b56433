import { chromium, type Page } from '@playwright/test'
import { findBrowser, phone } from '../journeys/browser.ts'

/**
 * What the tutor's voice costs: work of the page per second, with the tutor silent and speaking.
 * Needs the app at an address: `npm run measure -- http://localhost:8080`.
 */
const address = process.argv[2] ?? `http://localhost:${process.env.PORT ?? 8080}`
const SECONDS = 5

const browser = await chromium.launch(await findBrowser())
const page = await browser.newPage(phone)
await page.goto(`${address}/dev/turns`)
const talking = page.getByRole('button', { name: 'talking' })
const listening = page.getByRole('button', { name: 'listening', exact: true }).first()
await talking.waitFor()
await page.waitForTimeout(3000)

const speaking = await measure(page)
await talking.click()
const silent = await measure(page)
await listening.click()
await page.waitForTimeout(2000)
const learner = await measure(page)
console.table({ 'tutor silent': silent, 'tutor speaks': speaking, 'learner speaks': learner })
await browser.close()

async function measure(page: Page) {
  const session = await page.context().newCDPSession(page)
  await session.send('Performance.enable')
  const read = async () => {
    const { metrics } = await session.send('Performance.getMetrics')
    return Object.fromEntries(metrics.map(({ name, value }) => [name, value]))
  }
  const before = await read()
  const frames = await page.evaluate(
    (seconds) =>
      new Promise<number>((resolve) => {
        let count = 0
        const end = performance.now() + seconds * 1000
        const next = () => {
          count++
          if (performance.now() < end) requestAnimationFrame(next)
          else resolve(count)
        }
        requestAnimationFrame(next)
      }),
    SECONDS,
  )
  const after = await read()
  const perSecond = (...names: string[]) =>
    Math.round(names.reduce((sum, name) => sum + (after[name]! - before[name]!), 0) * (1000 / SECONDS))
  return {
    'frames/s': Math.round(frames / SECONDS),
    'script ms/s': perSecond('ScriptDuration'),
    'layout and style ms/s': perSecond('LayoutDuration', 'RecalcStyleDuration'),
  }
}
