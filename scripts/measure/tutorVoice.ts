/*
 * Measures three states of one developer page in a row. The taps between the calls of
 * `workPerSecond` change the state, so their order decides what each result means: the tutor
 * speaks before the tap on `talking` and is silent after it.
 */
import type { Page } from '@playwright/test'
import { measureFrames, measureWork, openPhone } from '../pageMetrics.ts'

/** Measures the page's work per second during silence, while the tutor speaks and while the learner speaks. */
export async function measure(address: string) {
  const { page, close } = await openPhone(address)
  await page.goto('/?dev=turns')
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
  await close()
  return { 'tutor silent': silent, 'tutor speaks': speaking, 'learner speaks': learner }
}

async function workPerSecond(page: Page) {
  const work = await measureWork(page)
  const frameStats = await measureFrames(page)
  // Read after the frames, because their recording sets how long the work is counted.
  const perSecond = await work()
  return {
    ...frameStats,
    'script, ms/s': perSecond('ScriptDuration'),
    'layout and style, ms/s': perSecond('LayoutDuration', 'RecalcStyleDuration'),
  }
}
