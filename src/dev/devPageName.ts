import { Platform } from 'react-native'

/** Returns the name of the developer page in the URL: "gallery" for `/?dev=gallery`. */
export function devPageName(): string | undefined {
  if (Platform.OS !== 'web') return undefined
  return new URLSearchParams(location.search).get('dev') ?? undefined
}
