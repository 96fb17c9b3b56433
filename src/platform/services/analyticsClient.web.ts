import PostHog from 'posthog-js-lite'

class AnalyticsClient extends PostHog {
  /** Sends the page's URL without its query, which may contain what the learner has written. */
  override getCommonEventProperties() {
    return { ...super.getCommonEventProperties(), $current_url: location.origin + location.pathname }
  }
}

export const createAnalyticsClient = (key: string, host: string) =>
  new AnalyticsClient(key, { host, persistence: 'localStorage', preloadFeatureFlags: false })
