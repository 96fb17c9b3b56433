import type { Page, Request } from '@playwright/test'

export type Learner = {
  session: { access_token: string; user: { id: string } }
  person: { name: string; email: string }
}

export type NewLearner = {
  /**
   * `recordless`: can sign in, but has no account. `new`: has an account and a plan. `returning`: has also practiced
   * for some weeks.
   */
  kind?: 'recordless' | 'new' | 'returning'
  name?: string
  language?: string
  nativeLanguage?: string
  level?: number
  goal?: string
  /** Number of chapters that a returning learner has completed. */
  chapters?: number
}

const learners = new WeakMap<Page, string>()

/** Creates a learner and stores their session in the browser, as if they had signed in. */
export async function signIn(page: Page, options: NewLearner = {}): Promise<Learner> {
  const answer = await page.request.post('/control/learners', { data: options })
  const learner: Learner = await answer.json()
  learners.set(page, learner.session.user.id)
  // `localStorage` can only be changed on a page of the same origin. Any page will do.
  await page.goto('/control')
  await page.evaluate((session) => {
    const [host] = location.hostname.split('.')
    localStorage.setItem(`sb-${host}-auth-token`, JSON.stringify(session))
  }, learner.session)
  return learner
}

/** Changes the stored session, so that it expired ten minutes ago. */
export const expireSession = (page: Page) =>
  page.evaluate(() => {
    const key = Object.keys(localStorage).find((name) => name.endsWith('auth-token')) ?? ''
    localStorage[key] = JSON.stringify({ ...JSON.parse(localStorage[key]), expires_at: Date.now() / 1000 - 600 })
  })

/** Sends a GET request as the learner whose session is stored in the browser. */
export async function getAsLearner(page: Page, address: string) {
  const token = await page.evaluate(() => {
    const key = Object.keys(localStorage).find((name) => name.endsWith('auth-token')) ?? ''
    return JSON.parse(localStorage[key] ?? '{}').access_token as string
  })
  return (await page.request.get(address, { headers: { Authorization: `Bearer ${token}` } })).json()
}

/** Makes this learner's next requests to `path` fail, take longer, or return invalid data. */
export function failNext(
  page: Page,
  path: string,
  fault: { method?: string; status?: number; delay?: number; broken?: boolean; times?: number },
) {
  return page.request.post('/control/faults', { data: { path, learner: learners.get(page), ...fault } })
}

/** Holds back all requests to `address`, or those with this method. Returns a function that lets them continue. */
export async function holdRequests(page: Page, address: string, method?: string) {
  const allowed = Promise.withResolvers<void>()
  await page.route(address, async (route, request) => {
    if (!method || request.method() === method) await allowed.promise
    await route.fallback()
  })
  return allowed.resolve
}

/** Chooses the arm of the A/B test: `test` shows the new screens, `control` the classic ones. */
export const chooseArm = (page: Page, v5: string) =>
  page.route('**/flags/flags/**', (route) => route.fulfill({ json: { featureFlags: { v5 }, featureFlagPayloads: {} } }))

/** Clicks the button with this name. If there are several, the last one is on the uppermost screen. */
export const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last().click()

/**
 * Waits as long as a learner who looks before the next tap. Call this before a second click at the same place: the app
 * ignores the second tap of a double tap, and a test can be that quick.
 */
export const waitAfterTap = (page: Page) => page.waitForTimeout(400)

/**
 * Part of every email address in the Google dialog. `signInWithGoogle` takes the last match, which is new to the app.
 */
export const NEW_GOOGLE_ACCOUNT = '@'

/** `choice`: part of the account's name or email address, or "Cancel". */
export async function signInWithGoogle(page: Page, choice: string) {
  await waitAfterTap(page) // a sheet with this button has just opened under the finger
  await page.getByText('Sign In With Google').click()
  await page.getByRole('alertdialog').getByRole('button', { name: choice }).last().press('Enter')
}

/** Finds the request with which the Google dialog sends the learner's choice. */
export const isGoogleChoice = (request: Request) => /google$/.test(request.url()) && request.method() === 'POST'

/** Opens a screen without reloading the page, as the app does. */
export const navigate = (page: Page, path: string) =>
  page.evaluate((path) => {
    history.pushState(null, '', path)
    dispatchEvent(new PopStateEvent('popstate'))
  }, path)

/** Delays `history.go`, as a busy browser does. The app calls it to undo the browser's Back. */
export const delayHistorySteps = (page: Page) =>
  page.addInitScript(() => {
    const { go } = History.prototype
    History.prototype.go = function (steps) {
      setTimeout(() => go.call(this, steps), 200)
    }
  })
