import PostHog from 'posthog-react-native'
import { storage } from '../runtime/storage'

export const createAnalyticsClient = (key: string, host: string) =>
  new PostHog(key, {
    host,
    customStorage: storage,
    preloadFeatureFlags: false,
    // The first screen waits for the flags. The client would repeat a blocked request only after three seconds.
    featureFlagsRequestMaxRetries: 0,
    // The sandbox also has a key, but must not record sessions.
    enableSessionReplay: !!process.env.EXPO_PUBLIC_ANALYTICS_KEY,
    // Recordings show how the app is used, not by whom, so hide all texts and images.
    sessionReplayConfig: {
      maskAllTextInputs: true,
      maskAllImages: true,
      captureLog: false,
      captureNetworkTelemetry: false,
    },
  })
