import { signIn } from '../../journeys/app.ts'
import { getCommitCount, openHome, openPhone } from '../pageMetrics.ts'

const STEPS = 30

/** Counts React commits while a finger drags the home's pager. There should be none, because shared values move it. */
export async function measure(address: string) {
  const { page, close } = await openPhone(address)
  await signIn(page)
  await openHome(page)

  const touch = await page.context().newCDPSession(page)
  const finger = (type: 'touchStart' | 'touchMove', y: number) =>
    touch.send('Input.dispatchTouchEvent', { type, touchPoints: [{ x: 200, y }] })

  const initialCommits = await getCommitCount(page)
  await finger('touchStart', 700)
  for (let step = 1; step <= STEPS; step++) await finger('touchMove', 700 - step * 10)
  await page.waitForTimeout(100)
  const commits = (await getCommitCount(page)) - initialCommits
  await close()
  return { 'commits during a drag': commits }
}
