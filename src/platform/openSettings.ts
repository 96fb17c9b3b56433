import { Linking, Platform } from 'react-native'

/** Opens the app's own page in the system settings. A browser has no such page to open. */
export function openSettings() {
  if (Platform.OS !== 'web') Linking.openSettings()
}
