import { chromium, type Page } from '@playwright/test'
import { findBrowser, phone } from '../../journeys/browser.ts'

const SECONDS = 5

/** What the tutor's voice costs: work of the page per second, with the tutor silent and speaking. */
export async function measure(address: string) {
  const browser = await chromium.launch(await findBrowser())
  const page = await browser.newPage(phone)
  await page.goto(`${address}/?dev=turns`)
  const talking = page.getByRole('button', { name: 'talking' })
  const listening = page.getByRole('button', { name: 'listening', exact: true }).first()
  await talking.waitFor()
  await page.waitForTimeout(3000)

  const speaking = await workPerSecond(page)
  await talking.click()
  const silent = await workPerSecond(page)
  await listening.click()
  await page.waitForTimeout(2000)
  const learner = await workPerSecond(page)
  await browser.close()
  return { 'tutor silent': silent, 'tutor speaks': speaking, 'learner speaks': learner }
}

async function workPerSecond(page: Page) {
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
