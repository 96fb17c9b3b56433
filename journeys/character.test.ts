import { expect, type Page, test } from '@playwright/test'

// The app waits for these events of the animation files.
const files = [
  { name: 'character', press: ['listening', 'listening', 'speaking'], reports: 'speakingReady' },
  { name: 'character', press: ['attention!'], reports: 'interruptionComplete' },
  { name: 'objectiveStart', press: ['startAnimation!'], reports: 'atRest' },
  {
    name: 'splash',
    press: ['startAnimation!'],
    reports: 'textChange · textChange · textChange · textChange',
  },
  { name: 'objectiveComplete', press: ['startAnimation!', 'finishLoading!'], reports: 'pause out' },
]

for (const { name, press, reports } of files) {
  test(`${name} reports ${reports}`, async ({ page }) => {
    const animation = await openAnimation(page, name)
    for (const label of press) await animation.getByRole('button', { name: label, exact: true }).click()
    await expect(animation.getByText(reports)).toBeVisible()
  })
}

async function openAnimation(page: Page, name: string) {
  // Show only one file: a slow machine would play all of them at once too slowly.
  await page.goto(`/?dev=character&only=${name}`)
  const animation = page.getByTestId(name)
  await expect(animation.getByText('ready')).toBeVisible()
  return animation
}
