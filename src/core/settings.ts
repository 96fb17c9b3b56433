import { Platform } from 'react-native'

/** The address of all servers for which no other address is set below. */
const serverAddress = process.env.EXPO_PUBLIC_SERVER ?? findServerAddress()

/**
 * In the browser, the servers have the same origin as the app. On phones, they run on the computer that serves the
 * app's code.
 */
function findServerAddress() {
  const { location } = globalThis
  return Platform.OS === 'web' ? location.origin : `http://${location?.hostname ?? 'localhost'}:8080`
}

/**
 * True if the build names a service outside the sandbox. The sandbox's privacy page and terms say that there is none.
 */
const hasOutsideService = !!(
  process.env.EXPO_PUBLIC_API_HOST ||
  process.env.EXPO_PUBLIC_BACKEND_ADDRESS ||
  process.env.EXPO_PUBLIC_VOICE_ROOM_ADDRESS ||
  process.env.EXPO_PUBLIC_ANALYTICS_HOST ||
  process.env.EXPO_PUBLIC_ANALYTICS_KEY ||
  process.env.EXPO_PUBLIC_ATTRIBUTION_KEY ||
  process.env.EXPO_PUBLIC_GOOGLE_WEB_CLIENT_ID ||
  process.env.EXPO_PUBLIC_CRASH_REPORTS_ADDRESS
)

/** Settings of the build. Write the full name of each variable, because the bundler replaces it with its value. */
export const settings = {
  apiHost: process.env.EXPO_PUBLIC_API_HOST ?? `${serverAddress}/api`,
  backendAddress: process.env.EXPO_PUBLIC_BACKEND_ADDRESS ?? `${serverAddress}/backend`,
  backendPublicKey: process.env.EXPO_PUBLIC_BACKEND_PUBLIC_KEY ?? 'sandbox',
  /** Without a path: the LiveKit client adds it. */
  voiceRoomAddress: process.env.EXPO_PUBLIC_VOICE_ROOM_ADDRESS ?? serverAddress.replace(/^http/, 'ws'),
  analyticsHost: process.env.EXPO_PUBLIC_ANALYTICS_HOST ?? `${serverAddress}/flags`,
  /** If empty, analytics and feature flags are off. */
  analyticsKey: process.env.EXPO_PUBLIC_ANALYTICS_KEY ?? 'sandbox',
  /** The key of AppsFlyer, which finds out which advertisement led to an installation. */
  attributionKey: process.env.EXPO_PUBLIC_ATTRIBUTION_KEY,
  storeAppId: process.env.EXPO_PUBLIC_STORE_APP_ID,
  google: {
    webClientId: process.env.EXPO_PUBLIC_GOOGLE_WEB_CLIENT_ID,
    iosClientId: process.env.EXPO_PUBLIC_GOOGLE_IOS_CLIENT_ID,
    address: process.env.EXPO_PUBLIC_GOOGLE_ADDRESS ?? `${serverAddress}/control/google`,
  },
  /** Links in the app's settings. Links without an address are not shown. */
  links: {
    privacy: process.env.EXPO_PUBLIC_PRIVACY_LINK ?? (hasOutsideService ? undefined : `${serverAddress}/privacy.html`),
    terms: process.env.EXPO_PUBLIC_TERMS_LINK ?? (hasOutsideService ? undefined : `${serverAddress}/terms.html`),
    /** The app's page in the store, on Android "market://details?id=…". */
    store: process.env.EXPO_PUBLIC_STORE_LINK,
    help: process.env.EXPO_PUBLIC_HELP_LINK,
    community: process.env.EXPO_PUBLIC_COMMUNITY_LINK,
    supportEmail: process.env.EXPO_PUBLIC_SUPPORT_EMAIL,
  },
  crashReportsAddress: process.env.EXPO_PUBLIC_CRASH_REPORTS_ADDRESS,
} as const
