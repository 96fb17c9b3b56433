import type { Page } from '@playwright/test'

export type Learner = {
  session: { access_token: string; user: { id: string } }
  person: { name: string; email: string }
}

export type NewLearner = {
  /** `recordless`: signed in once, no account. `new`: a fresh account and plan. `returning`: weeks of learning. */
  kind?: 'recordless' | 'new' | 'returning'
  name?: string
  language?: string
  nativeLanguage?: string
  level?: number
  goal?: string
  /** How many a returning learner has completed. */
  chapters?: number
}

const learners = new WeakMap<Page, string>()

/** Makes a learner and leaves their session in the browser, as if they had signed in here before. */
export async function signIn(page: Page, options: NewLearner = {}): Promise<Learner> {
  const answer = await page.request.post('/control/learners', { data: options })
  const learner: Learner = await answer.json()
  learners.set(page, learner.session.user.id)
  // Any page of the same address will do: it is its storage that counts.
  await page.goto('/control')
  await page.evaluate((session) => {
    const [host] = location.hostname.split('.')
    localStorage.setItem(`sb-${host}-auth-token`, JSON.stringify(session))
  }, learner.session)
  return learner
}

/** The session in the browser ran out ten minutes ago. */
export const expireSession = (page: Page) =>
  page.evaluate(() => {
    const key = Object.keys(localStorage).find((name) => name.endsWith('auth-token')) ?? ''
    localStorage[key] = JSON.stringify({ ...JSON.parse(localStorage[key]), expires_at: Date.now() / 1000 - 600 })
  })

/** What the server holds of whoever is signed in. */
export async function readBack(page: Page, address: string) {
  const token = await page.evaluate(() => {
    const key = Object.keys(localStorage).find((name) => name.endsWith('auth-token')) ?? ''
    return JSON.parse(localStorage[key] ?? '{}').access_token as string
  })
  return (await page.request.get(address, { headers: { Authorization: `Bearer ${token}` } })).json()
}

/** Lets this learner's next requests to a path fail, wait or answer nonsense. */
export function failNext(
  page: Page,
  path: string,
  fault: { method?: string; status?: number; delay?: number; broken?: boolean; times?: number },
) {
  return page.request.post('/control/faults', { data: { path, learner: learners.get(page), ...fault } })
}

/** The arm of the experiment decides which generation of screens a learner gets: the classic ones for "control". */
export const chooseArm = (page: Page, v5: string) =>
  page.route('**/flags/flags/**', (route) => route.fulfill({ json: { featureFlags: { v5 }, featureFlagPayloads: {} } }))

/** A button of whatever lies uppermost. */
export const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last().click()

/** Of those whom Google knows, the last one is new to the app. */
export const SOMEONE_NEW = '@'

/** `choice`: a person's name or address, or "Cancel". */
export async function signInWithGoogle(page: Page, choice: string) {
  await page.getByText('Sign In With Google').click()
  await page.getByRole('alertdialog').getByRole('button', { name: choice }).last().press('Enter')
}

/** Goes to a screen as another one would lead there, without a new start. */
export const navigate = (page: Page, path: string) =>
  page.evaluate((path) => {
    history.pushState(null, '', path)
    dispatchEvent(new PopStateEvent('popstate'))
  }, path)

/** A busy browser takes its time for the step forward that undoes a Back. */
export const slowDownSteps = (page: Page) =>
  page.addInitScript(() => {
    const { go } = History.prototype
    History.prototype.go = function (steps) {
      setTimeout(() => go.call(this, steps), 200)
    }
  })
