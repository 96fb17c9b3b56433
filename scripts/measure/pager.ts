import { chromium, type Page } from '@playwright/test'
import { signIn } from '../../journeys/app.ts'
import { findBrowser, phone } from '../../journeys/browser.ts'
import { drag } from '../../journeys/finger.ts'

const DRAGS = 5

/** A page that follows the finger must not wait for React: it may render once when the finger has left. */
export async function measure(address: string) {
  const browser = await chromium.launch(await findBrowser())
  const page = await browser.newPage({ ...phone, baseURL: address })
  await countCommits(page)
  await signIn(page)
  await page.goto('/')
  await page.getByRole('button', { name: 'Start' }).waitFor()
  const before = await commitsAtRest(page)
  // Too short and slow for another page: nothing changes but the place.
  for (let time = 0; time < DRAGS; time++) {
    await drag(page, { x: 200, y: 700 }, { x: 200, y: 620 })
    await page.waitForTimeout(600)
  }
  const during = (await commits(page)) - before
  await browser.close()
  return { [`React commits in ${DRAGS} drags of the home`]: during }
}

/** React reports each commit to the developer tools, which this stands in for. */
const countCommits = (page: Page) =>
  page.addInitScript(() => {
    const counter = { commits: 0 }
    Object.assign(window, {
      counter,
      __REACT_DEVTOOLS_GLOBAL_HOOK__: {
        supportsFiber: true,
        renderers: new Map(),
        inject: () => 1,
        onCommitFiberRoot: () => counter.commits++,
        onCommitFiberUnmount() {},
      },
    })
  })

/** The learner's arrival renders too; it is over when a few seconds bring nothing new. */
async function commitsAtRest(page: Page): Promise<number> {
  const before = await commits(page)
  await page.waitForTimeout(3000)
  return before === (await commits(page)) ? before : commitsAtRest(page)
}

const commits = (page: Page) =>
  page.evaluate(() => (window as unknown as { counter: { commits: number } }).counter.commits)
