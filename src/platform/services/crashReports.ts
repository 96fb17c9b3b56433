import type { Breadcrumb, ErrorEvent } from '@sentry/react-native'
import { Platform } from 'react-native'

type Reporter = typeof import('@sentry/react-native')

/** In browsers, Sentry's 367 kB would delay the first screen. So they load after this time, or at the first error. */
const BROWSER_DELAY_MS = 5000
const ERROR_EVENTS = ['error', 'unhandledrejection'] as const

let reporter: Promise<Reporter | undefined> | undefined

/** Loads Sentry and starts to report crashes. Does nothing without an address. */
export function startCrashReports(address: string | undefined) {
  if (!address) return
  const load = async () => {
    const earlyErrors: unknown[] = []
    const stopCollecting = Platform.OS === 'web' ? await collectErrorsAndWait(earlyErrors) : undefined
    try {
      const library = await import('@sentry/react-native')
      library.init({ dsn: address, sendDefaultPii: false, beforeBreadcrumb: cleanBreadcrumb, beforeSend: cleanEvent })
      for (const error of earlyErrors) library.captureException(error)
      return library
    } finally {
      stopCollecting?.()
    }
  }
  reporter = load().catch(() => undefined)
}

/**
 * Waits for `BROWSER_DELAY_MS` or the first unhandled error. Adds all such errors to `errors` until the returned
 * function is called.
 */
async function collectErrorsAndWait(errors: unknown[]) {
  const collect = (event: globalThis.ErrorEvent | PromiseRejectionEvent) =>
    errors.push('reason' in event ? event.reason : (event.error ?? event.message))
  for (const type of ERROR_EVENTS) addEventListener(type, collect)
  await new Promise((resolve) => {
    setTimeout(resolve, BROWSER_DELAY_MS)
    for (const type of ERROR_EVENTS) addEventListener(type, resolve, { once: true })
  })
  return () => {
    for (const type of ERROR_EVENTS) removeEventListener(type, collect)
  }
}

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
