import { expect, test } from '@playwright/test'

test('the phone frame shows pages of this app only', async ({ page }) => {
  for (const [wanted, shown] of [
    ['/new/streak?day=1', '/new/streak?day=1'],
    ['/\\evil.example/x', '/'],
    ['//evil.example/x', '/'],
    ['javascript:alert(1)', '/'],
  ]) {
    await page.goto('/control')
    await page.goto(`/phone.html#${wanted}`)
    const { origin } = new URL(page.url())
    expect(await page.locator('iframe').evaluate((frame: HTMLIFrameElement) => frame.src)).toBe(origin + shown)
  }
})

test('Back leaves the phone frame at once, also after a reload', async ({ page }) => {
  await page.goto('/control')
  await page.goto('/phone.html#/new/onboarding/intro')
  const start = page.frameLocator('iframe').getByRole('button', { name: 'Get started' })
  await start.click()
  await page.reload()
  await expect(start).toBeInViewport()
  await page.goBack()
  await expect(page).toHaveURL('/control')
})
