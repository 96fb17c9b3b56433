import { expect, test } from '@playwright/test'
import { signIn } from './app'

test('a screen that fails costs only itself: the learner goes home, or tries again', async ({ page }) => {
  await signIn(page, { kind: 'returning' })
  await page.route('**/StreakScreen-*.js', (route) => route.abort())
  await page.goto('/new/streak')
  await expect(page.getByText('Something went wrong')).toBeVisible()
  await page.getByRole('button', { name: 'Home' }).click()
  await expect(page.getByText('My Plan').first()).toBeVisible()

  await page.goto('/new/streak')
  await expect(page.getByText('Something went wrong')).toBeVisible()
  await page.unroute('**/StreakScreen-*.js')
  await page.getByRole('button', { name: 'Try again' }).click()
  await expect(page.getByText('Share Streak')).toBeVisible()
})
