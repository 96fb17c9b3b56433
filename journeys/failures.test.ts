/*
 * Makes requests fail on purpose and checks that the learner gets the content in the end, by a
 * press on a button or by the app's own new requests. Routes stand between the page and the
 * server: they abort, refuse or delay nothing until installed, so their place among the steps
 * decides which requests fail. Variables outside the handlers decide when a request may pass
 * again.
 */
import { globSync, readFileSync } from 'node:fs'
import { basename } from 'node:path'
import { expect, test } from '@playwright/test'
import { chooseArm, getAsLearner, navigate, press, signIn, waitAfterTap } from './app'

test('after an error on one screen, the learner can go home or try again', async ({ page }) => {
  await signIn(page, { kind: 'returning' })
  // Finds the script of the streak screen by a text inside it, so the web build must exist in
  // dist/web. Without a match, script is undefined and basename throws.
  const script = globSync('dist/web/_expo/static/js/web/*.js').find((file) =>
    readFileSync(file, 'utf8').includes('streak_viewed'),
  )
  const address = `**/${basename(script!)}`
  await page.route(address, (route) => route.abort())
  await page.goto('/new/streak')
  await expect(page.getByText('Something went wrong')).toBeVisible()
  await page.getByRole('button', { name: 'Home' }).click()
  await expect(page.getByText('My Plan').first()).toBeVisible()

  // The route still aborts the script, so this visit fails like the first one.
  await page.goto('/new/streak')
  await expect(page.getByText('Something went wrong')).toBeVisible()
  // Simulates an update of the app: the missing file can be loaded only after the page has been reloaded.
  page.on('request', (request) => request.isNavigationRequest() && page.unroute(address))
  await page.getByRole('button', { name: 'Try again' }).click()
  await expect(page.getByText('Share Streak')).toBeVisible()
})

test('a learner can try again after the connection was lost while the home was loading', async ({ page, context }) => {
  await signIn(page, { kind: 'returning' })
  let isAccountLoaded = false
  // Once the account has arrived, the flag stays true, whatever other responses follow.
  page.on('response', (response) => {
    isAccountLoaded ||= response.url().endsWith('/api/user')
  })
  await page.route(/\.(js|riv)$/, async (route) => {
    // The first script or animation requested after the account cuts the connection, and is then
    // itself sent on without one.
    if (isAccountLoaded) await context.setOffline(true)
    await route.fallback()
  })
  await page.goto('/')
  // Several parts of the home can fail, and each shows the message.
  const message = page.getByText('Something went wrong').first()
  await expect(message).toBeVisible()
  await press(page, 'Try again')
  await expect(message).toBeVisible()
  await waitAfterTap(page)
  // The route has to go before the connection returns. The flag is still true, so the next script
  // would take the page offline again.
  await page.unrouteAll()
  await context.setOffline(false)
  await press(page, 'Try again')
  await expect(page.getByText('My Plan').first()).toBeVisible()
})

// Each row gives a screen, the arm it belongs to, the request to refuse and a text that proves the
// data has loaded.
for (const [screen, arm, address, text] of [
  ['/new/settings/preferences', 'test', '**/api/user/preferences', 'Teach in Spanish'],
  ['/settings/preferences', 'control', '**/api/user/preferences', 'Teach in Spanish'],
  ['/new/vocab', 'test', '**/api/vocab/list?*', 'la maleta'],
  ['/vocab', 'control', '**/api/vocab/list?*', 'la maleta'],
] as const) {
  test(`a learner can load ${screen} again after an error`, async ({ page }) => {
    await chooseArm(page, arm)
    await signIn(page)
    const error = page.getByText('Something went wrong')
    let wasErrorShown = false
    // Also refuse the automatic retries, which would hide the button before the click.
    await page.route(address, async (route) => {
      // Refuses everything until the test has seen the error, and after that only while the error
      // is on screen. The press on "Try again" removes the message, so the request that follows
      // gets through.
      const isRefused = !wasErrorShown || (await error.isVisible())
      await (isRefused ? route.fulfill({ status: 400, json: {} }) : route.fallback())
    })
    await page.goto(screen)
    await expect(error).toBeVisible()
    wasErrorShown = true
    await press(page, 'Try again')
    await expect(page.getByText(text)).toBeVisible()
  })
}

/** Screens that load data of their own, each with a text that appears only after loading. */
const screensWithData: Record<string, [address: string, text: RegExp][]> = {
  test: [
    ['/new/level', /Minutes speaking\s*9|9\s*Minutes speaking/],
    ['/new/vocab', /Activity[\s\d]+25/],
    ['/new/conversation-history', /Order a coffee/],
    ['/new/conversation-transcript?objectiveId=ID', /Estoy muy bien/],
    ['/new/objective-results?objectiveId=ID', /me llamo/],
  ],
  control: [
    ['/progress', /Minutes speaking.*Order a coffee/s],
    ['/streak', /Practiced \d+ days?/],
    ['/create?mode=lesson', /Grammar/],
    ['/create?mode=roleplay', /A busy café/],
    ['/objective_results?id=ID&entryPoint=history', /me llamo/],
  ],
}
// One test visits the screens of an arm in turn, without pressing "Try again" anywhere.
for (const [arm, screens] of Object.entries(screensWithData)) {
  test(`screens load their data again after a server error (${arm})`, async ({ page }) => {
    await chooseArm(page, arm)
    await signIn(page, { kind: 'returning' })
    await page.goto('/')
    // The home must have loaded before the route below is installed, or its own requests would use
    // up the first failures.
    await expect(page.getByRole('button', { name: 'Start' }).first()).toBeEnabled()
    const { completed_chapters } = await getAsLearner(page, '/api/user/plan?language=Spanish')
    const requestedPaths = new Set<string>()
    await page.route(/\/(api|backend\/rest\/v1)\//, (route, request) => {
      const { pathname } = new URL(request.url())
      // Only the first request for a path gets a 500. The query is not part of the path, so the
      // same path with another query passes. The set is shared by the screens: a path that failed
      // on one does not fail again on the next.
      if (requestedPaths.has(pathname)) return route.fallback()
      requestedPaths.add(pathname)
      return route.fulfill({ status: 500, json: {} })
    })
    for (const [address, text] of screens) {
      // Replaces the first "ID" in capitals, so the "Id" in objectiveId stays: with the id 7,
      // objectiveId=ID becomes objectiveId=7. Addresses without it are unchanged.
      await navigate(page, address.replace('ID', completed_chapters[0].objectives[0].id))
      await expect(page.locator('#root')).toContainText(text)
    }
  })
}
