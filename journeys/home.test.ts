/*
 * Checks the home as a learner moves through it: by drag and click, while a language is added,
 * when the plan is late or fails, and with large text. The plan's states are produced either on
 * the server, for this one learner, or by a route in the browser. Viewport and text size are set
 * before the page loads, because the layout has to start with them.
 */
import { expect, type Page, test } from '@playwright/test'
import { holdRequests, signIn } from './app'
import { drag } from './finger'

test('a learner opens and closes the pages of the home', async ({ page }) => {
  await signIn(page)
  await page.goto('/')
  await expect(page.getByRole('heading', { name: 'Check in at a hotel' })).toBeInViewport()
  await expect(page.getByRole('button', { name: 'Start' })).toBeEnabled()

  // A drag that begins on the Start button changes the page and does not start a talk.
  await drag(page, { x: 200, y: 530 }, { x: 200, y: 130 })
  await expect(page.getByRole('button', { name: 'Plan with Brimo' })).toBeInViewport()
  await page.getByRole('button', { name: 'Close' }).click()
  // The same gesture with a mouse, where the drag before it used touch. The intermediate steps
  // give the app a movement to follow instead of one jump.
  await page
    .getByRole('button', { name: 'Start' })
    .dragTo(page.getByRole('button', { name: 'My progress' }), { steps: 12 })
  await expect(page.getByRole('button', { name: 'Plan with Brimo' })).toBeInViewport()
  await page.getByRole('button', { name: 'Close' }).click()

  // The whole bar is a button, also the space between its pills.
  await page.getByRole('button', { name: 'My progress' }).click({ position: { x: 201, y: 70 } })
  await expect(page.getByRole('button', { name: 'History' })).toBeInViewport()
  await page.getByRole('button', { name: 'Close' }).click()
  await expect(page.getByRole('button', { name: 'Start' })).toBeInViewport()
})

test('while a learner adds a language, the keyboard and screen readers reach only the talk', async ({
  page,
  context,
}) => {
  await context.grantPermissions(['microphone'])
  await signIn(page)
  await page.goto('/')
  await page.getByRole('button', { name: 'Spanish L2' }).click()
  await page.getByRole('checkbox', { name: 'Korean' }).click()
  await expect(page.getByRole('heading', { name: 'Conversation' })).toBeVisible()
  await expect(page.getByRole('dialog')).toBeHidden()
  const planButton = page.getByRole('button', { name: 'My Plan' })
  // A search by role skips elements that are hidden from screen readers. A count of zero therefore
  // means that the plan button is out of their reach, even if it is still in the document.
  await expect(planButton).toHaveCount(0)
  await page.getByRole('button', { name: 'Close' }).click()
  await page.getByRole('button', { name: 'Leave', exact: true }).click()
  await expect(planButton).toBeVisible()
})

test('a learner can try again after the plan has failed', async ({ page }) => {
  const { session } = await signIn(page)
  // Sets the plan's status on the server for this learner. A null takes the failure back.
  const setPlanStatus = (status: string | null) =>
    page.request.post(`/control/learners/${session.user.id}/plan`, { data: { status } })
  await setPlanStatus('failed')
  await page.goto('/new/my-goals')
  await expect(page.getByRole('heading', { name: 'Travelling abroad' })).toBeAttached() // a default goal
  await page.getByRole('button', { name: 'Back' }).last().click()
  await expect(page.getByRole('heading', { name: "Couldn't build your plan" })).toBeVisible()

  await setPlanStatus(null)
  await page.getByRole('button', { name: 'Try again' }).click()
  await expect(page.getByRole('heading', { name: "Couldn't build your plan" })).toBeHidden()
  await expect(page.getByRole('button', { name: 'Start' })).toBeEnabled()

  // A plan that can't be read may be ready.
  await page.route('**/api/user/plan?*', (route) => route.fulfill({ status: 500, json: {} }))
  await page.goto('/')
  // An unreadable plan gets the general message and not "Couldn't build your plan", which is for a
  // plan known to have failed.
  await expect(page.getByRole('heading', { name: 'Something went wrong' })).toBeVisible()
})

test('without a plan, My Plan and the history say why, and open no empty chapter', async ({ page }) => {
  await signIn(page)
  await page.route('**/api/user/plan?*', (route) => route.fulfill({ status: 500, json: {} }))
  // The plan's request stays open until letServerAnswer is called, and only then ends in the 500.
  // This gives the test time to see the cards in their loading state.
  const letServerAnswer = await holdRequests(page, '**/api/user/plan?*')
  await page.goto('/')
  const button = (name: string) => page.getByRole('button', { name, exact: true })
  const card = (name: string) => page.getByRole('status', { name })
  await button('My Plan').click()
  await expect(card('Learning plan').last()).toBeInViewport()

  letServerAnswer()
  await expect(card('Something went wrong').last()).toBeInViewport()
  // A press on a failed card must open nothing: the next step still expects to find the Close
  // button of this page.
  await card('Something went wrong').last().click()
  await button('Close').click()
  await button('My progress').click({ position: { x: 201, y: 70 } })
  await button('History').click()
  await expect(card('Something went wrong').first()).toBeInViewport()

  // From here the plan can be read. The chapter's button has to appear without a reload or a press
  // on "Try again".
  await page.unrouteAll()
  await button('On the road').click()
  await expect(page.getByRole('heading', { name: /^On the road/ })).toBeVisible()
})

test('the Start button can be pressed on the smallest phone with the largest text', async ({ page }) => {
  await page.setViewportSize({ width: 320, height: 568 })
  // Must come before the page is opened, since an init script runs only in documents loaded
  // afterwards.
  await enlargeText(page)
  await signIn(page)
  await page.goto('/')
  // A trial checks that the button is visible, enabled, still and not covered, but starts no talk.
  await page.getByRole('button', { name: 'Start' }).click({ trial: true })
})

test('with the largest text, a long goal stays inside its card', async ({ page }) => {
  await enlargeText(page)
  await signIn(page)
  const title = 'Speak confidently in everyday conversations'
  const description = 'You would like to answer your colleagues without translating every sentence in your head first.'
  await page.route('**/api/user/plan?*', async (route) => {
    const response = await route.fetch()
    // Keeps the real plan and replaces only its goals, with a single one that is long enough to
    // wrap.
    await route.fulfill({ response, json: { ...(await response.json()), insights: [{ title, description }] } })
  })
  await page.goto('/new/my-goals')
  // Goes from the heading to its parent, which holds the texts, and from there to the card. An
  // extra wrapper in the markup would make these steps measure other elements.
  const texts = page.getByRole('heading', { name: title }).locator('..')
  const textsBox = (await texts.boundingBox())!
  const cardBox = (await texts.locator('..').boundingBox())!
  expect(textsBox.y).toBeGreaterThan(cardBox.y)
  // Touching the edge already fails: in a card from 100 to 300, the texts must end before 300.
  expect(textsBox.y + textsBox.height).toBeLessThan(cardBox.y + cardBox.height)
})

const enlargeText = (page: Page) =>
  page.addInitScript(() => {
    // The script can run before the root element exists, so it waits for the element to be added
    // and then sets the size. Lengths in rem follow it: 1rem becomes 21 px instead of the usual
    // 16. Changing the style adds no child, so the observer does not trigger itself.
    new MutationObserver(() => document.documentElement?.style.setProperty('font-size', '21px')).observe(document, {
      childList: true,
    })
  })
