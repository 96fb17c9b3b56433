import { globSync, readFileSync } from 'node:fs'
import { basename } from 'node:path'
import { expect, test } from '@playwright/test'
import { signIn } from './app'

test('a screen that fails costs only itself: the learner goes home, or tries again', async ({ page }) => {
  await signIn(page, { kind: 'returning' })
  const script = globSync('dist/web/_expo/static/js/web/*.js').find((file) =>
    readFileSync(file, 'utf8').includes('streak_viewed'),
  )
  const address = `**/${basename(script!)}`
  await page.route(address, (route) => route.abort())
  await page.goto('/new/streak')
  await expect(page.getByText('Something went wrong')).toBeVisible()
  await page.getByRole('button', { name: 'Home' }).click()
  await expect(page.getByText('My Plan').first()).toBeVisible()

  await page.goto('/new/streak')
  await expect(page.getByText('Something went wrong')).toBeVisible()
  // After an update only a new page finds the new files.
  page.on('request', (request) => request.isNavigationRequest() && page.unroute(address))
  await page.getByRole('button', { name: 'Try again' }).click()
  await expect(page.getByText('Share Streak')).toBeVisible()
})
