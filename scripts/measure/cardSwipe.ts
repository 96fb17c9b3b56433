/*
 * Taps through the menus to a practice, records the resting page as a baseline, then drags through
 * the cards while frames, CPU time and commits are recorded. Both counters are read before the
 * first drag and again after the frames.
 */
import { signIn } from '../../journeys/app.ts'
import { drag } from '../../journeys/finger.ts'
import { getCommitCount, measureFrames, measureWork, openPhone } from '../pageMetrics.ts'

const SWIPES = 4

/**
 * Swipes through the cards of a practice. Measures dropped frames, CPU time, and the number of React commits for each
 * card.
 */
export async function measure(address: string) {
  const { page, close } = await openPhone(address)
  await signIn(page)
  await page.goto('/new/vocab')
  for (const name of ['Practice', 'Practice Types', 'Quick Review', 'Keep going', 'Listen']) {
    const button = page.getByRole('button', { name, exact: true }).last()
    // `Listen` is only tried, not clicked: the trial waits until the button could be clicked.
    await button.click({ trial: name === 'Listen' })
  }
  await page.waitForTimeout(3000)

  const resting = await measureFrames(page)
  const work = await measureWork(page, 'threadTicks')
  const initialCommits = await getCommitCount(page)
  // Not awaited here, so that the drags below happen while the frames are recorded.
  const swiping = measureFrames(page)
  for (let swipe = 0; swipe < SWIPES; swipe++) {
    await drag(page, { x: 200, y: 550 }, { x: 200, y: 400 })
    await page.waitForTimeout(550)
  }
  const swipingStats = { ...(await swiping), 'main thread, ms/s': (await work())('TaskDuration') }
  const commits = (await getCommitCount(page)) - initialCommits
  await close()
  return { resting, swiping: { ...swipingStats, 'commits for each card': Math.round(commits / SWIPES) } }
}
