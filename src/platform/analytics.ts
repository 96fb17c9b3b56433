import type { createAnalyticsClient } from './analyticsClient'

type PostHog = ReturnType<typeof createAnalyticsClient>
export type AnalyticsProperties = NonNullable<Parameters<PostHog['capture']>[1]>

let client: Promise<PostHog> | undefined

/** Calls run in their order as soon as the library is there; it is loaded aside from the first screen. */
function withClient(action: (posthog: PostHog) => void) {
  client?.then(action, () => {
    // Without the library there are no events. Whoever waits for flags is told.
  })
}

async function load(key: string, host: string) {
  const { createAnalyticsClient } = await import('./analyticsClient')
  return createAnalyticsClient(key, host)
}

/** Events, the learner's identity and feature flags. Without a key nothing is sent. */
export const analytics = {
  start(key: string | undefined, host: string) {
    if (key) client = load(key, host)
  },
  capture(event: string, properties?: AnalyticsProperties) {
    withClient((posthog) => posthog.capture(event, properties))
  },
  identify(userId: string, properties: AnalyticsProperties) {
    withClient((posthog) => posthog.identify(userId, properties))
  },
  reset() {
    withClient((posthog) => posthog.reset())
  },
  setPersonPropertiesForFlags(...settings: Parameters<PostHog['setPersonPropertiesForFlags']>) {
    withClient((posthog) => posthog.setPersonPropertiesForFlags(...settings))
  },
  async reloadFeatureFlagsAsync(): Promise<Record<string, string | boolean> | undefined> {
    if (!client) throw new Error('Analytics is off')
    const flags = await (await client).reloadFeatureFlagsAsync()
    if (!flags) throw new Error('The flag service gave no answer')
    return flags
  },
}
