import { Platform } from 'react-native'

/** Returns the name of the developer page in the URL. `boot.web.ts` has changed `/dev/gallery` to `/?dev=gallery`. */
export function devPageName(): string | undefined {
  if (Platform.OS !== 'web') return undefined
  return new URLSearchParams(location.search).get('dev') ?? undefined
}
