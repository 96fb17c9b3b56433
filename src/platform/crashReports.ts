import type { Breadcrumb } from '@sentry/react-native'

type Reporter = typeof import('@sentry/react-native')

let reporter: Promise<Reporter | undefined> | undefined

/** Without an address crash reporting is off, and its library is never loaded. */
export function startCrashReports(address: string | undefined) {
  if (!address) return
  reporter = import('@sentry/react-native').then(
    (library) => {
      library.init({ dsn: address, sendDefaultPii: false, beforeBreadcrumb: withoutQuery })
      return library
    },
    () => undefined,
  )
}

/** Runs in order, as soon as the library is there. */
export function withCrashReporter(action: (reporter: Reporter) => void) {
  void reporter?.then((library) => library && action(library))
}

/** Sockets carry their token in the address. */
function withoutQuery(breadcrumb: Breadcrumb) {
  const url = breadcrumb.data?.url
  return typeof url === 'string'
    ? { ...breadcrumb, data: { ...breadcrumb.data, url: url.replace(/\?.*/, '') } }
    : breadcrumb
}
