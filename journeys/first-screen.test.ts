import { expect, test } from '@playwright/test'

test('the app opens with a first screen', async ({ page }) => {
  await page.goto('/')
  await expect(page.getByRole('heading')).toBeVisible()
})
