import type { createAnalyticsClient } from './analyticsClient'

type PostHog = ReturnType<typeof createAnalyticsClient>
export type AnalyticsProperties = NonNullable<Parameters<PostHog['capture']>[1]>

let client: Promise<PostHog> | undefined

/** Runs `action` as soon as the library has loaded. Several actions run in the order of the calls. */
function withClient(action: (posthog: PostHog) => void) {
  client?.then(action, () => {
    // Without the library, events are dropped. `reloadFeatureFlagsAsync` reports the error to its caller.
  })
}

async function load(key: string, host: string) {
  const { createAnalyticsClient } = await import('./analyticsClient')
  return createAnalyticsClient(key, host)
}

/** Records events, identifies the learner and reads feature flags. Without a key, nothing is sent. */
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
    if (!client) return undefined
    const flags = await (await client).reloadFeatureFlagsAsync()
    if (!flags) throw new Error('The flag service gave no answer')
    return flags
  },
}
