import { withCrashReporter } from '@/platform/services/crashReports'

type Extra = Record<string, unknown>

/**
 * Reports a failure of something that the app needs. `context` starts with the area in square brackets, for example
 * "[fetchPlan] Failed to fetch plan". Reports are grouped by it.
 */
export function captureError(context: string, details?: unknown, extra?: Extra) {
  capture('error', context, details, extra)
}

/** Reports a failure of something optional. */
export function captureWarning(context: string, details?: unknown, extra?: Extra) {
  capture('warning', context, details, extra)
}

function capture(level: 'error' | 'warning', context: string, details: unknown, extra?: Extra) {
  const values = details === undefined ? [context] : [context, details]
  if (level === 'error') console.error(...values)
  else console.warn(...values)

  withCrashReporter((reporter) => {
    const report = { level, tags: { context } }
    if (details instanceof Error) reporter.captureException(details, { ...report, extra })
    else reporter.captureMessage(context, { ...report, extra: details === undefined ? extra : { ...extra, details } })
  })
}

export function setSentryUser(id: string) {
  withCrashReporter((reporter) => reporter.setUser({ id }))
}

export function clearSentryUser() {
  withCrashReporter((reporter) => reporter.setUser(null))
}

export function setSentryAnonymousTag(anonymous: boolean) {
  withCrashReporter((reporter) => reporter.setTag('anonymous', String(anonymous)))
}
