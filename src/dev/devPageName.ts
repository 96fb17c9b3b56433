import { Platform } from 'react-native'

/** The page for developers that the address asks for. */
export function devPageName(): string | undefined {
  if (Platform.OS !== 'web') return undefined
  return new URLSearchParams(location.search).get('dev') ?? undefined
}
