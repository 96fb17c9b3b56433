/*
 * Checks that the root address leads to a visible main heading.
 */
import { expect, test } from '@playwright/test'

test('the app opens with a first screen', async ({ page }) => {
  await page.goto('/')
  await expect(page.locator('h1').last()).toBeVisible()
})
