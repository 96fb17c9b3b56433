import PostHog from 'posthog-react-native'
import { storage } from './storage'

export const createAnalyticsClient = (key: string, host: string) =>
  new PostHog(key, {
    host,
    customStorage: storage,
    preloadFeatureFlags: false,
    // The sandbox has a key without a build naming one, and records nobody.
    enableSessionReplay: !!process.env.EXPO_PUBLIC_ANALYTICS_KEY,
    // Shows how the app is used, not by whom: every text, also of names, and every picture is covered.
    sessionReplayConfig: {
      maskAllTextInputs: true,
      maskAllImages: true,
      captureLog: false,
      captureNetworkTelemetry: false,
    },
  })
