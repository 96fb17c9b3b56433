import { Platform } from 'react-native'

/** Where all servers stand, but for those that have an address of their own. */
const address = process.env.EXPO_PUBLIC_SERVER ?? findServer()

/** The servers stand beside the app in the browser; for a phone, on the computer that its code comes from. */
function findServer() {
  const { location } = globalThis
  return Platform.OS === 'web' ? location.origin : `http://${location?.hostname ?? 'localhost'}:8080`
}

/** Settings of the build. They are read by their full names so that the bundler can fill them in. */
export const settings = {
  apiHost: process.env.EXPO_PUBLIC_API_HOST ?? `${address}/api`,
  backendAddress: process.env.EXPO_PUBLIC_BACKEND_ADDRESS ?? `${address}/backend`,
  backendPublicKey: process.env.EXPO_PUBLIC_BACKEND_PUBLIC_KEY ?? 'sandbox',
  /** The voice-room client adds the path. */
  voiceRoomAddress: process.env.EXPO_PUBLIC_VOICE_ROOM_ADDRESS ?? address.replace(/^http/, 'ws'),
  analyticsHost: process.env.EXPO_PUBLIC_ANALYTICS_HOST ?? `${address}/flags`,
  /** Without a key the service stays off. */
  analyticsKey: process.env.EXPO_PUBLIC_ANALYTICS_KEY ?? 'sandbox',
  /** Install attribution. */
  attributionKey: process.env.EXPO_PUBLIC_ATTRIBUTION_KEY,
  storeAppId: process.env.EXPO_PUBLIC_STORE_APP_ID,
  google: {
    webClientId: process.env.EXPO_PUBLIC_GOOGLE_WEB_CLIENT_ID,
    iosClientId: process.env.EXPO_PUBLIC_GOOGLE_IOS_CLIENT_ID,
    address: process.env.EXPO_PUBLIC_GOOGLE_ADDRESS ?? `${address}/control/google`,
  },
  /** Where the settings lead outside the app. What has no address isn't offered. */
  links: {
    privacy: process.env.EXPO_PUBLIC_PRIVACY_LINK ?? `${address}/privacy.html`,
    terms: process.env.EXPO_PUBLIC_TERMS_LINK ?? `${address}/terms.html`,
    /** The app's page in the store, "market://details?id=…" on Android. */
    store: process.env.EXPO_PUBLIC_STORE_LINK,
    help: process.env.EXPO_PUBLIC_HELP_LINK,
    community: process.env.EXPO_PUBLIC_COMMUNITY_LINK,
    supportEmail: process.env.EXPO_PUBLIC_SUPPORT_EMAIL,
  },
  crashReportsAddress: process.env.EXPO_PUBLIC_CRASH_REPORTS_ADDRESS,
} as const
