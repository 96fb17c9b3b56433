/*
 * Builds the browser's client, which keeps its state in `localStorage`.
 */
import PostHog from 'posthog-js-lite'

export const createAnalyticsClient = (key: string, host: string) =>
  new PostHog(key, { host, persistence: 'localStorage', preloadFeatureFlags: false })
