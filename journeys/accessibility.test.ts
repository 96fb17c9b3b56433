/*
 * Opens screens one after another and gathers the faults that axe-core finds, keyed by screen.
 * Each of the two long tests gets its own record and check function from `collectFaults`, runs the
 * check wherever a screen has settled, and compares the record with an empty object at the end, so
 * one run lists faults of several screens. Controls that are hidden but reachable with Tab stop a
 * test at once instead. Between the checks, the tests operate the app with keys and assert where
 * the focus lands. Screens to visit come from the route files, so a new route is checked without a
 * change here.
 */
import { globSync } from 'node:fs'
import { createRequire } from 'node:module'
import { expect, type Page, test } from '@playwright/test'
import { chooseArm, navigate, signIn, waitAfterTap } from './app.ts'

/**
 * `addScriptTag` needs the path of a file, not the name of a package, and an ES module has no
 * `require` of its own to resolve it.
 */
const checker = createRequire(import.meta.url).resolve('axe-core/axe.min.js')

/**
 * Turns route files into addresses. From `src/routes/(authenticated)/settings/index.tsx`, the
 * pattern removes `src/routes`, the group `(authenticated)/` and `/index.tsx`, which leaves
 * `/settings`. The glob is relative to the working directory, so the tests must start in the
 * folder that contains `src`.
 */
const pathsIn = (folder: string) =>
  globSync(`src/routes/${folder}/**/*.tsx`).map((file) => file.replace(/^src\/routes|\(.+?\)\/|(\/index)?\.tsx$/g, ''))

test.use({ permissions: ['microphone'] })

test('the new screens have no accessibility faults', async ({ page }) => {
  const { faults, check } = collectFaults(page)
  await page.goto('/new/onboarding/intro')
  await check('intro')
  await goTo(page, '/new/onboarding/language')
  await check('language')
  await pressKey(page, 'Back')
  await expect(page.getByRole('heading', { name: 'Brimo' })).toBeFocused()

  await signIn(page)
  await page.goto('/new/home')
  await check('home')
  for (const address of pathsIn('new')) {
    // `home$` and `new$` match only at the end of an address, the other words anywhere in it. The
    // home and two onboarding screens have been checked above.
    if (/_layout|onboarding|screen-picker|storybook|home$|new$/.test(address)) continue
    await goTo(page, address)
    await check(address)
    // Some screens lack the data that they need, and have already returned to the home.
    if (!page.url().endsWith('/new/home')) await page.goBack()
  }

  await goTo(page, '/new/vocab')
  await pressKey(page, 'Select')
  await page.getByRole('checkbox').first().press('Space')
  await pressKey(page, 'Delete')
  await pressKey(page, 'Confirm')
  await expect(page.getByRole('button', { name: 'Select' })).toBeFocused()
  await pressKey(page, 'Add vocab')
  await pressKey(page, 'Or add your own vocab')
  await expect(page.getByRole('dialog').getByRole('heading', { name: 'Add vocab' })).toBeFocused()
  await page.keyboard.press('Tab') // to the start of the sheet
  await page.keyboard.press('Tab')
  await expect(page.getByPlaceholder('Type a word or phrase')).toBeFocused()
  await page.getByRole('dialog').getByRole('button', { name: 'Close' }).press('Enter')
  await expect(page.getByRole('button', { name: 'Add vocab' })).toBeFocused()
  // Leaves the vocabulary, which `goTo` has put on top of the home, because "Start" is pressed on
  // the home.
  await page.goBack()

  await pressKey(page, 'Start')
  await expect(page.getByRole('heading', { name: 'Conversation' })).toBeFocused()
  await expect(page.getByRole('button', { name: 'Tap to interrupt' })).toBeVisible()
  await check('conversation')
  await pressKey(page, 'Transcript')
  await expect(page.getByRole('heading', { name: 'Transcript' })).toBeFocused()
  await page.keyboard.press('Escape')
  const transcriptButton = page.getByRole('button', { name: 'Transcript' })
  await expect(transcriptButton).toBeFocused()
  await waitAfterTap(page)
  // In Firefox, a screen reader presses with these events only.
  for (const type of ['mousedown', 'mouseup']) {
    await transcriptButton.dispatchEvent(type, { clientX: 200, clientY: 840 })
  }
  await expect(page.getByRole('heading', { name: 'Transcript' })).toBeFocused()
  expect(faults).toEqual({})
})

test('a practice that starts from the vocabulary gets the focus', async ({ page }) => {
  await signIn(page)
  await page.goto('/new/vocab')
  await pressKey(page, 'Practice')
  // The heading has the focus, or the first card, if it appears later.
  await expect(page.locator('h1:focus, [role=group]:focus')).toHaveAccessibleName('Practice')
})

test('the classic screens and a sheet have no accessibility faults', async ({ page }) => {
  const { faults, check } = collectFaults(page)
  // The route must be in place before the first page loads, or the app could already have asked
  // for its flags.
  await chooseArm(page, 'control')
  await page.goto('/')
  await pressKey(page, 'Get Started')
  await expect(page.getByRole('heading', { name: 'What language do you want' })).toBeFocused()
  await page.getByRole('radio', { name: 'French' }).press('Space')
  await pressKey(page, 'Continue')
  await expect(page.getByRole('heading', { name: 'How much French' })).toBeFocused()
  await page.getByRole('radio').first().press('Space')
  await pressKey(page, 'Continue')
  await expect(page.getByRole('heading', { name: 'Why do you want' })).toBeFocused()
  await page.getByRole('radio').first().press('Space')
  // On the next page, "Continue" stays enabled.
  await pressKey(page, 'Continue')
  await expect(page.getByRole('heading', { name: 'Practicing with Brimo' })).toBeFocused()
  // "Continue" opens the question and the radio button answers it. The answer to the last question
  // is therefore confirmed after the loop.
  for (const question of ["What's your daily", 'What area']) {
    await pressKey(page, 'Continue')
    await expect(page.getByRole('heading', { name: question })).toBeFocused()
    await page.getByRole('radio').first().press('Space')
  }
  await pressKey(page, 'Continue')
  await expect(page.getByRole('heading', { name: 'Learn faster' })).toBeFocused()
  await pressKey(page, 'Continue')
  await expect(page.getByRole('heading', { name: 'what you can achieve' })).toBeFocused()

  // The questions above are for visitors without a session. Signing in stores one, and the next
  // `goto` loads the app with it.
  await signIn(page)
  await page.goto('/')
  await expect(page.getByRole('button', { name: 'Start' })).toBeVisible()
  await check('home')
  await pressKey(page, 'Explore on my own')
  await expect(page.getByRole('heading', { name: 'Explore on my own' })).toBeFocused()
  for (const address of pathsIn('(authenticated)')) {
    if (/_layout|chat|results|session|practice|review/.test(address)) continue
    await goTo(page, address)
    await check(address)
  }
  await goTo(page, '/progress')
  await page.getByRole('button', { name: 'Est Level' }).click()
  await expect(page.getByRole('dialog', { name: 'Active Vocabulary Size' })).toBeVisible()
  await check('sheet')
  expect(faults).toEqual({})
})

/**
 * Returns the record itself, not a copy, so faults that `check` adds later appear in the caller's
 * `faults`.
 */
function collectFaults(page: Page) {
  const faults: Record<string, string[]> = {}
  async function check(name: string) {
    await page.waitForTimeout(1000)
    // The result is stored only after the poll below has passed. If hidden controls remain, the
    // poll throws with the screen's name, and these faults are not reported.
    const found = await findFaults(page)
    // Views that are still appearing are hidden at first.
    await expect.poll(() => page.evaluate(findHiddenControls), name).toEqual([])
    // Screens without faults get no key. Otherwise the comparison with `{}` would fail even for
    // empty lists.
    if (found.length > 0) faults[name] = found
  }
  return { faults, check }
}

/**
 * Focuses the button and sends Enter, so a button that reacts only to a pointer fails here. Two
 * buttons with the same name also fail, because the locator must match one element.
 */
const pressKey = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).press('Enter')

/** Waits for the end of the splash screen, then opens a screen without reloading the page. */
async function goTo(page: Page, address: string) {
  await expect(page.locator('#splash')).toHaveCount(0)
  await navigate(page, address)
}

async function findFaults(page: Page) {
  // The script survives `navigate`, which keeps the document, but not `page.goto`, which replaces
  // it. So it is added again when it is missing.
  if (!(await page.evaluate(() => 'axe' in window))) await page.addScriptTag({ path: checker })
  return page.evaluate(async () => {
    const { axe } = window as unknown as { axe: typeof import('axe-core') }
    // Without the contrast check, because texts may still be fading in.
    const { violations } = await axe.run({ rules: { 'color-contrast': { enabled: false } } })
    // Makes one text per element, not per rule: a rule that three elements break gives three
    // entries.
    return violations.flatMap(({ help, nodes }) => nodes.map(({ html }) => `${help}: ${html}`))
  })
}

/** Returns the controls that the Tab key reaches although they are neither visible nor can be scrolled into view. */
function findHiddenControls() {
  // Playwright sends the source of `findHiddenControls` to the browser, so its helpers must stay
  // inside it. The computed `overflow` can hold a value for each axis, such as `hidden auto`, and
  // one scrollable axis is enough.
  const isScrollable = (element: Element) => /auto|scroll/.test(getComputedStyle(element).overflow)
  function canBeSeen(control: Element) {
    // Also false if the control or an ancestor has an opacity of 0.
    if (!control.checkVisibility({ opacityProperty: true })) return false
    for (let ancestor = control.parentElement; ancestor; ancestor = ancestor.parentElement)
      if (isScrollable(ancestor)) return true
    // The rectangle is relative to the window, and a partial overlap counts. In a window 402 wide,
    // a control that starts at 390 passes the horizontal test, and one that starts at 402 does
    // not.
    const { left, right, top, bottom } = control.getBoundingClientRect()
    return right > 0 && bottom > 0 && left < innerWidth && top < innerHeight
  }
  // Controls inside an `inert` element are left out, since Tab skips them.
  return [
    ...document.querySelectorAll('[role][tabindex="0"]:not([inert] *, [role=presentation]), input:not([inert] *)'),
  ]
    .filter((control) => !canBeSeen(control))
    .map(({ outerHTML }) => `Out of sight: ${outerHTML.slice(0, 200)}`)
}
