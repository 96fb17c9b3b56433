import { chromium } from '@playwright/test'
import { signIn } from '../../journeys/app.ts'
import { findBrowser, phone } from '../../journeys/browser.ts'

const STEPS = 30

/** How often React draws while a finger drags the home's pager: never, if all motion is where it belongs. */
export async function measure(address: string) {
  const browser = await chromium.launch(await findBrowser())
  const context = await browser.newContext({ ...phone, baseURL: address })
  const page = await context.newPage()
  await page.addInitScript(countCommits)
  await signIn(page)
  await page.goto('/')
  await page
    .getByRole('button', { name: /^Start/ })
    .first()
    .click({ trial: true })
  await page.waitForTimeout(3000)

  const touch = await context.newCDPSession(page)
  const finger = (type: 'touchStart' | 'touchMove', y: number) =>
    touch.send('Input.dispatchTouchEvent', { type, touchPoints: [{ x: 200, y }] })
  const commits = () => page.evaluate(() => (window as unknown as { commits: number }).commits)

  const before = await commits()
  await finger('touchStart', 700)
  for (let step = 1; step <= STEPS; step++) await finger('touchMove', 700 - step * 10)
  await page.waitForTimeout(100)
  const drawn = (await commits()) - before
  await browser.close()
  return { 'commits during a drag': drawn }
}

/** Runs in the page before its own scripts, in the place of React's developer tools. */
export function countCommits() {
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
