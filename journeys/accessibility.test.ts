import { globSync } from 'node:fs'
import { createRequire } from 'node:module'
import { expect, type Page, test } from '@playwright/test'
import { signIn } from './app.ts'

const checker = createRequire(import.meta.url).resolve('axe-core/axe.min.js')

const addresses = globSync('src/routes/new/**/*.tsx')
  .map((file) => file.replace(/^src\/routes|\(.+?\)\/|(\/index)?\.tsx$/g, ''))
  .filter((address) => !/_layout|onboarding|screen-picker|storybook|home$|new$/.test(address))

test.use({ permissions: ['microphone'] })

test('screen readers find their way on every screen', async ({ page }) => {
  const faults: Record<string, string[]> = {}
  const check = async (name: string) => {
    await page.waitForTimeout(1000)
    const found = await findFaults(page)
    if (found.length > 0) faults[name] = found
  }
  await page.goto('/new/onboarding/intro')
  await check('intro')
  await goTo(page, '/new/onboarding/language')
  await check('language')

  await signIn(page)
  await page.goto('/new/home')
  await check('home')
  for (const address of addresses) {
    await goTo(page, address)
    await check(address)
    // A screen that lacks what it is about has gone back by itself.
    if (!page.url().endsWith('/new/home')) await page.goBack()
  }
  await page.getByRole('button', { name: 'Start', exact: true }).click()
  await expect(page.getByRole('button', { name: 'Tap to interrupt' })).toBeVisible()
  await check('conversation')
  expect(faults).toEqual({})
})

/** As the app itself goes there: without loading anew. */
async function goTo(page: Page, address: string) {
  await expect(page.locator('#splash')).toHaveCount(0)
  await page.evaluate((path) => {
    history.pushState(null, '', path)
    dispatchEvent(new PopStateEvent('popstate'))
  }, address)
}

async function findFaults(page: Page) {
  if (!(await page.evaluate(() => 'axe' in window))) await page.addScriptTag({ path: checker })
  return page.evaluate(async () => {
    const { axe } = window as unknown as { axe: typeof import('axe-core') }
    // Texts that are still fading in have no contrast yet.
    const { violations } = await axe.run({ rules: { 'color-contrast': { enabled: false } } })
    return violations.flatMap(({ help, nodes }) => nodes.map(({ html }) => `${help}: ${html}`))
  })
}
