import type { Breadcrumb, ErrorEvent } from '@sentry/react-native'

type Reporter = typeof import('@sentry/react-native')

let reporter: Promise<Reporter | undefined> | undefined

/** Loads Sentry and starts to report crashes. Does nothing without an address. */
export function startCrashReports(address: string | undefined) {
  if (!address) return
  reporter = import('@sentry/react-native').then(
    (library) => {
      library.init({ dsn: address, sendDefaultPii: false, beforeBreadcrumb: cleanBreadcrumb, beforeSend: cleanEvent })
      return library
    },
    () => undefined,
  )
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
