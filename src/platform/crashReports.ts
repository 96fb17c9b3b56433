import type { Breadcrumb, ErrorEvent } from '@sentry/react-native'

type Reporter = typeof import('@sentry/react-native')

let reporter: Promise<Reporter | undefined> | undefined

/** Without an address crash reporting is off, and its library is never loaded. */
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

/** Runs in order, as soon as the library is there. */
export function withCrashReporter(action: (reporter: Reporter) => void) {
  void reporter?.then((library) => library && action(library))
}

/** Removes the query from an address: it may hold a token, or what the learner wrote. */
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
