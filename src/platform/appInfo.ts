import * as Application from 'expo-application'
import Constants from 'expo-constants'

/** The installed app. A browser has none, so there the page's own settings count. */
export const appInfo = {
  name: Application.applicationName ?? Constants.expoConfig?.name ?? 'Brimo',
  version: Application.nativeApplicationVersion ?? Constants.expoConfig?.version,
}
