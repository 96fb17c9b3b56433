/*
 * Covers cases that depend on the browser around the app: the phone frame page with its address
 * and history, a browser without WebRTC, and an on-screen keyboard that shrinks the visible area.
 * The last two are simulated by changing browser objects from within the page.
 */
import { expect, test } from '@playwright/test'
import { press, signIn } from './app.ts'

test('the phone frame shows pages of this app only', async ({ page }) => {
  // Browsers read `/\` like `//`, which starts the address of another host. Such values and
  // `javascript:` must end at `/`.
  for (const [wanted, shown] of [
    ['/new/streak?day=1', '/new/streak?day=1'],
    ['/\\evil.example/x', '/'],
    ['//evil.example/x', '/'],
    ['javascript:alert(1)', '/'],
  ]) {
    // Going from one hash of `/phone.html` to another would not load the page again. The stop at
    // `/control` forces a fresh load for each address.
    await page.goto('/control')
    await page.goto(`/phone.html#${wanted}`)
    const { origin } = new URL(page.url())
    expect(await page.locator('iframe').evaluate((frame: HTMLIFrameElement) => frame.src)).toBe(origin + shown)
  }
})

test('Back leaves the phone frame at once, also after a reload', async ({ page }) => {
  await page.goto('/control')
  await page.goto('/phone.html#/')
  const start = page.frameLocator('iframe').getByRole('button', { name: 'Get started' })
  await start.click()
  await page.reload()
  await expect(start).toBeInViewport()
  await page.goBack()
  await expect(page).toHaveURL('/control')
})

test('a browser without WebRTC says that it cannot talk, and opens Quick Review', async ({ page }) => {
  // Runs before the page's own scripts on every load, so the app never sees the constructor.
  await page.addInitScript(() => Reflect.deleteProperty(globalThis, 'RTCPeerConnection'))
  await signIn(page)
  await page.goto('/')
  const explanation = page.getByRole('alertdialog', { name: "This browser can't talk" })
  await page.getByRole('button', { name: 'Start' }).click()
  await explanation.getByRole('button', { name: 'OK' }).click()

  await page.goto('/new/vocab')
  await press(page, 'Practice')
  await expect(page.getByRole('button', { name: 'Mastered' })).toBeVisible()
  await press(page, 'Practice Types')
  await press(page, 'Vocab Coach')
  await press(page, 'Keep going')
  await explanation.getByRole('button', { name: 'OK' }).click()
  await press(page, 'Mastered')
})

test("Safari's keyboard does not cover the buttons of a sheet", async ({ page }) => {
  await signIn(page)
  await page.goto('/new/vocab')
  await press(page, 'Add vocab')
  await page.getByText('Or add your own vocab').click()
  await page.getByPlaceholder('Type a word or phrase').fill('queso')
  await page.getByPlaceholder('Type a word or phrase').press('Enter')
  const save = page.getByRole('button', { name: 'Save 1 to Vocab' })
  await expect(save).toBeVisible()

  const visibleHeight = 538
  await page.evaluate((height) => {
    // An own property hides the getter of the prototype. The event is needed because changing the
    // value does not notify listeners.
    Object.defineProperty(visualViewport, 'height', { value: height })
    visualViewport!.dispatchEvent(new Event('resize'))
  }, visibleHeight)
  await expect
    .poll(async () => {
      // Adds up to the button's lower edge: with `y` 480 and a height of 50, it is 530, which is
      // above the keyboard at 538.
      const { y, height } = (await save.boundingBox())!
      return y + height
    })
    .toBeLessThan(visibleHeight)
  await save.click()
  await expect(page.getByRole('dialog')).toBeHidden()
})
