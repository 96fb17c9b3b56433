/*
 * Presses buttons by their labels and checks what opens, what closes and what is reported. Sheets,
 * alerts and action sheets leave their result in a text that begins with "Last:". Within a test
 * two results in a row must differ, or the second check would pass on the old text.
 */
import { expect, test } from '@playwright/test'
import { press, waitAfterTap } from './app.ts'
import { drag } from './finger.ts'

// The gallery shows every control. These tests use them as a learner does.
test.beforeEach(({ page }) => page.goto('/dev/gallery'))

test('a sheet with steps shows the header and footer of each step, and reopens at the first', async ({ page }) => {
  await press(page, 'Sheet in two steps')
  await expect(page.getByRole('dialog', { name: 'Step one' })).toBeVisible()
  await press(page, 'Next')
  await expect(page.getByRole('heading', { name: 'Step two' })).toBeVisible()
  await expect(page.getByRole('heading', { name: 'Step one' })).toBeHidden()
  await expect(page.getByRole('button', { name: 'Next' })).toBeHidden()

  // Without exact, any button whose name merely contains "add" would match too.
  const add = page.getByRole('button', { name: 'Add', exact: true })
  await expect(add).toBeDisabled()
  await page.getByPlaceholder('A word').fill('el pan')
  await expect(add).toBeEnabled()

  // Taps near the top of the screen to close the sheet at step two. Closing it there gives the
  // check for step one after reopening its meaning.
  await page.touchscreen.tap(200, 40)
  await expect(page.locator('[aria-modal=true]')).toHaveCount(0)
  await press(page, 'Sheet in two steps')
  await expect(page.getByRole('heading', { name: 'Step one' })).toBeVisible()
})

test('a sheet reports that it has closed, after a press on its button and after a drag', async ({ page }) => {
  const log = page.getByText(/^Last:/)
  await press(page, 'Sheet as high as its content')
  await press(page, 'Keep going')
  await expect(log).toHaveText('Last: sheet dismissed')

  await press(page, 'Scrolling sheet')
  const title = page.getByRole('heading', { name: 'Languages' }).last()
  await expect(title).toBeInViewport()
  await title.click({ trial: true }) // waits until the sheet has stopped moving
  // Read only after the movement has ended: an earlier y would put the finger beside the title.
  const { y } = (await title.boundingBox())!
  await drag(page, { x: 200, y }, { x: 200, y: y + 500 })
  await expect(log).toHaveText('Last: scrolling sheet dismissed')
})

test('a sheet that was closed while it was opening can be opened again', async ({ page }) => {
  // Escape follows the press after 0, 30 or 60 ms, to meet the opening at different moments.
  for (const moment of [0, 30, 60]) {
    await press(page, 'Sheet as high as its content')
    await page.waitForTimeout(moment)
    await page.keyboard.press('Escape')
    await expect(page.locator('[aria-modal=true]')).toHaveCount(0)
    await waitAfterTap(page)
  }
  await press(page, 'Sheet as high as its content')
  // Being in the viewport is the stricter check: a sheet stuck below the screen would still count
  // as visible.
  await expect(page.getByRole('heading', { name: 'Are you stuck?' })).toBeInViewport()
})

test('alerts and action sheets report the chosen option', async ({ page }) => {
  const log = page.getByText(/^Last:/)
  await press(page, 'Alert')
  await page.getByRole('alertdialog').getByRole('button', { name: 'Delete' }).click()
  await expect(log).toHaveText('Last: deleted')
  await press(page, 'Action sheet')
  await page.keyboard.press('Escape')
  await expect(log).toHaveText('Last: Cancel')
})

test('a card that is rendered off-screen can be shared as a picture', async ({ page }) => {
  // The wait starts before the press, so that a quick download isn't missed.
  const picture = page.waitForEvent('download')
  await press(page, 'Share a picture')
  expect((await picture).suggestedFilename()).toBe('brimo.png')
})
