import * as Application from 'expo-application'
import Constants from 'expo-constants'

/** Name and version of the installed app. In browsers, they come from app.json. */
export const appInfo = {
  name: Application.applicationName ?? Constants.expoConfig?.name ?? 'Brimo',
  version: Application.nativeApplicationVersion ?? Constants.expoConfig?.version,
}
