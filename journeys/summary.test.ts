/*
 * Follows a learner from the results page of one objective back to the home. The signed-in
 * learner's own plan supplies the ids for the address and the titles to look for on the card, so
 * the test fixes neither.
 */
import { expect, test } from '@playwright/test'
import { signIn } from './app'

test('a learner turns over the card of a completed chapter and returns to the home', async ({ page }) => {
  const { session } = await signIn(page, { kind: 'returning' })
  const plan = await page.request.get('/api/user/plan?language=Spanish', {
    headers: { authorization: `Bearer ${session.access_token}` },
  })
  const chapter = (await plan.json()).completed_chapters[0]
  const objective = chapter.objectives[0]

  await page.goto(`/new/objective-summary?objectiveId=${objective.id}&chapterId=${chapter.id}`)
  await expect(page.getByText('Really great work!')).toBeVisible()
  await page.getByRole('button', { name: 'Continue' }).click()
  const close = page.getByRole('button', { name: 'Close' })
  await expect(close).toBeInViewport()

  // Find the card by its text, because its accessible name changes when it is turned over.
  const card = page.getByRole('button').filter({ hasText: chapter.title })
  const checklist = card.getByText(objective.title, { exact: true })
  // With `opacityProperty`, a text with opacity 0 counts as hidden. Playwright's `toBeVisible`
  // would accept it.
  const isShown = () => checklist.evaluate((text) => text.checkVisibility({ opacityProperty: true }))
  expect(await isShown()).toBe(false)
  // A click without effect is repeated: if the title does not show within 1.5 s, the block starts
  // again.
  await expect(async () => {
    await card.click()
    await expect.poll(isShown, { timeout: 1500 }).toBe(true)
  }).toPass()

  await close.click()
  await expect(page).toHaveURL(/\/new\/home$/)
})
