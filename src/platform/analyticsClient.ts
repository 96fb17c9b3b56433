import PostHog from 'posthog-react-native'
import { storage } from './storage'

export const createAnalyticsClient = (key: string, host: string) =>
  new PostHog(key, { host, customStorage: storage, preloadFeatureFlags: false })
