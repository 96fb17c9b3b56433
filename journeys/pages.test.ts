/*
 * Moves through the pages and sheets of the app and checks what happens to the history, the focus
 * and the home's plan. The tests sign in first and then open the home, where each begins. The
 * first one mixes the browser's Back with the app's own button, since both have to lead through
 * the same steps. The others use the keyboard, a drag and a failed download to reach or leave a
 * page.
 */
import { expect, test } from '@playwright/test'
import { delayHistorySteps, signIn } from './app'
import { drag } from './finger'

test('Back returns to the same place in the history, and closes pages and sheets one by one', async ({ page }) => {
  await delayHistorySteps(page)
  await signIn(page, { chapters: 4 })
  await page.goto('/')
  const button = (name: string) => page.getByRole('button', { name, exact: true })
  await button('My progress').click({ position: { x: 201, y: 70 } })
  await button('History').click()

  const oldest = button('First conversations').last()
  await oldest.scrollIntoViewIfNeeded()
  // Measured after scrolling and before the page is covered. The same box after Back proves that
  // the list has kept its scroll position.
  const position = await oldest.boundingBox()
  await oldest.click()
  await button('Order a coffee').click()
  const results = page.getByRole('heading', { name: 'Order a coffee' })
  await expect(results).toBeVisible()

  await page.goBack()
  await expect(results).toBeHidden()
  await button('Back').click()
  // Polls, because the list may still be moving when the page above it closes.
  await expect.poll(() => oldest.boundingBox()).toEqual(position)
  await page.goBack()
  await expect(button('Practice')).toBeInViewport()

  await page.getByRole('button', { name: 'New vocab' }).click()
  await button('Add vocab').click()
  const sheet = button('Generate 20 Vocab')
  await expect(sheet).toBeInViewport()
  // The first Back closes just the sheet, and the next one closes the vocab page below it.
  await page.goBack()
  await expect(sheet).toBeHidden()
  await page.goBack()
  await expect(button('Practice')).toBeInViewport()
  await page.evaluate(() => history.forward()) // must not count as Back
  // Gives a wrong step time to show. The button is in view already, so the check below would
  // otherwise pass before anything could happen.
  await page.waitForTimeout(1000)
  await expect(button('Practice')).toBeInViewport()
  await expect(page).toHaveURL(/home$/)

  await page.getByRole('button', { name: 'New vocab' }).click()
  await expect(page).toHaveURL(/vocab$/)
  // The reload discards the state in memory, so the button must find its way to the home without
  // it.
  await page.reload()
  await button('Back').click()
  await expect(button('Start')).toBeEnabled()
  await page.evaluate(() => history.back())
  await expect(page).toHaveURL(/control$/) // after a single Back
})

test('the focus moves to an opened page, and back to the button that opened it', async ({ page }) => {
  await signIn(page)
  await page.goto('/')
  const button = (name: string) => page.getByRole('button', { name, exact: true })
  await expect(button('Start')).toBeEnabled()
  // Uses the key and not a click, as someone without a mouse would. The focus must then follow the
  // page without further help.
  await button('My progress').press('Enter')
  // Screen readers read the name of the page that has the focus.
  const expectPage = (name: string) => expect(page.getByRole('heading', { name, exact: true })).toBeFocused()
  await expectPage('My progress')
  await page.keyboard.press('Tab')
  await expect(button('History')).toBeFocused()

  const words = page.getByRole('button', { name: 'New vocab' })
  await words.press('Enter')
  await expectPage('Vocab')
  await page.keyboard.press('Tab')
  await expect(button('Back')).toBeFocused()
  const word = button('la maleta suitcase')
  await word.press('Enter')
  await expect(word).toBeDisabled() // while the word is read aloud
  // A disabled button can lose the focus, which would make keyboard users start again from the top
  // of the page.
  await expect(word).toBeFocused()
  await button('Select').press('Enter')
  // "Done" takes over the focus from "Select", the button just pressed.
  await expect(button('Done')).toBeFocused()
  await button('Back').press('Enter')
  await expect(words).toBeFocused()

  await button('Practice').press('Enter')
  await page.getByRole('button', { name: 'Practice Types' }).press('Tab')
  await expect(button('Close')).toBeFocused()
  await page.keyboard.press('Enter')
  // Closing must return the focus to the button that opened the practice, not to the start of the
  // page.
  await expect(button('Practice')).toBeFocused()

  await page.goto('/new/settings')
  await button('Account').press('Enter')
  await expectPage('Account')
  const name = page.getByRole('button', { name: /^Name/ })
  await name.press('Enter')
  await expect(page.getByRole('textbox', { name: 'Name' })).toBeFocused()
  // Escape closes the text field without a change, and the focus goes back to the row that opened
  // it.
  await page.keyboard.press('Escape')
  await expect(name).toBeFocused()
  await button('Back').press('Enter')
  await expect(button('Account')).toBeFocused()
})

test('a learner closes the plan with a drag', async ({ page }) => {
  await signIn(page)
  await page.goto('/')
  const plan = page.getByRole('button', { name: 'Plan with Brimo' })
  await page.getByRole('button', { name: 'My Plan' }).click()
  await expect(plan).toBeInViewport()

  // This drag is too short, so the plan stays open. It begins on the chapter's card, which must not open.
  await drag(page, { x: 200, y: 400 }, { x: 200, y: 500 })
  await expect(plan).toBeInViewport()
  // Moves 140 pixels down, where the drag before moved 100 and left the plan open. A change to the
  // distance needed for closing must stay between these two, or the test needs new numbers.
  await drag(page, { x: 200, y: 400 }, { x: 200, y: 540 })
  await expect(page.getByRole('button', { name: 'Start' })).toBeInViewport()
  await expect(plan).not.toBeInViewport()
})

test('the home works if the plan cannot be drawn, and the learner can try again', async ({ page }) => {
  await signIn(page)
  // Set before `goto`, so that even a download at the start fails. The plan can't be drawn without
  // this file.
  await page.route('**/canvaskit*.wasm', (route) => route.abort())
  await page.goto('/')
  const button = (name: string) => page.getByRole('button', { name, exact: true })
  await button('My Plan').click()
  await button('Home').click()
  await expect(button('Start')).toBeInViewport()

  // Must name the same pattern as the route above, or the download would keep failing and "Try
  // again" could not help.
  await page.unroute('**/canvaskit*.wasm')
  await button('My Plan').click()
  await button('Try again').click()
  await expect(button('Plan with Brimo')).toBeInViewport()
})
