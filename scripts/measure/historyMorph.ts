import type { Page } from '@playwright/test'
import { signIn } from '../../journeys/app.ts'
import { getCommitCount, measureFrames, measureWork, openHome, openPhone } from '../pageMetrics.ts'

const PAST_CHAPTERS = 12

/**
 * Measures the largest animations of the home's canvas: the chapter card opens into a long history, and a row of it
 * opens into its chapter. Compares them with the idle home.
 */
export async function measure(address: string) {
  const { page, close } = await openPhone(address)
  await signIn(page, { chapters: PAST_CHAPTERS })
  await openHome(page)
  const button = (name: string) => page.getByRole('button', { name, exact: true })

  const idle = await measureLoad(page)
  await button('My progress').click({ position: { x: 201, y: 70 } })
  await page.waitForTimeout(2000)
  await button('History').click()
  const history = await measureLoad(page)
  await button('First conversations').first().click()
  const chapter = await measureLoad(page)
  await close()
  return { 'idle home': idle, 'card to history': history, 'row to chapter': chapter }
}

async function measureLoad(page: Page) {
  const work = await measureWork(page)
  const initialCommits = await getCommitCount(page)
  const frameStats = await measureFrames(page)
  return {
    ...frameStats,
    'script, ms/s': (await work())('ScriptDuration'),
    renders: (await getCommitCount(page)) - initialCommits,
  }
}
