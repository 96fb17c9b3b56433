import type { Breadcrumb, ErrorEvent } from '@sentry/react-native'
import { Platform } from 'react-native'

type Reporter = typeof import('@sentry/react-native')

/** In browsers, Sentry's 367 kB would delay the first screen, so they load this much later, in ms. */
const BROWSER_DELAY_MS = 5000

let reporter: Promise<Reporter | undefined> | undefined

/** Loads Sentry and starts to report crashes. Does nothing without an address. */
export function startCrashReports(address: string | undefined) {
  if (!address) return
  const load = async () => {
    const earlyError = Platform.OS === 'web' && (await waitForDelayOrError())
    const library = await import('@sentry/react-native')
    library.init({ dsn: address, sendDefaultPii: false, beforeBreadcrumb: cleanBreadcrumb, beforeSend: cleanEvent })
    if (earlyError) library.captureException(earlyError)
    return library
  }
  reporter = load().catch(() => undefined)
}

/** Waits for `BROWSER_DELAY_MS`. An unhandled error ends the wait and is returned. */
const waitForDelayOrError = () =>
  new Promise<unknown>((resolve) => {
    setTimeout(resolve, BROWSER_DELAY_MS)
    addEventListener('error', ({ error }) => resolve(error))
    addEventListener('unhandledrejection', ({ reason }) => resolve(reason))
  })

/** Runs `action` as soon as the library has loaded. Several actions run in the order of the calls. */
export function withCrashReporter(action: (reporter: Reporter) => void) {
  void reporter?.then((library) => library && action(library))
}

/** Removes the query from a URL, because it may contain an access token or what the learner has written. */
const removeQuery = (address: string) => address.replace(/\?.*/, '')

function cleanBreadcrumb(breadcrumb: Breadcrumb): Breadcrumb {
  const data = Object.entries(breadcrumb.data ?? {}).map(([name, value]) => [
    name,
    typeof value === 'string' ? removeQuery(value) : value,
  ])
  return { ...breadcrumb, data: Object.fromEntries(data) }
}

function cleanEvent(event: ErrorEvent): ErrorEvent {
  const { request } = event
  return request?.url ? { ...event, request: { ...request, url: removeQuery(request.url) } } : event
}
