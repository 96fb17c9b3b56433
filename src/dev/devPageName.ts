import { Platform } from 'react-native'

/**
 * Name of the developer page with which the app was opened: `boot.web.ts` has changed `/dev/gallery` to `/?dev=gallery`.
 * It is read only once, because the router changes the URL later.
 */
export const devPageName = Platform.OS === 'web' ? new URLSearchParams(location.search).get('dev') : null
