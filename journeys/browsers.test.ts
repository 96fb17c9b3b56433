import { expect, test } from '@playwright/test'

test('the drawn phone shows this app and no other address', async ({ page }) => {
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
