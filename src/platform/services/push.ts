import { getApps } from '@react-native-firebase/app'
import { getMessaging, getToken, onTokenRefresh } from '@react-native-firebase/messaging'
import { Platform } from 'react-native'

/** Only Android phones get reminders, and only if the build has a Firebase project. */
const canGetReminders = () => Platform.OS === 'android' && getApps().length > 0

/** Returns the token by which reminders reach this device, or null if there is none. */
export async function getPushToken() {
  if (!canGetReminders()) return null
  return (await getToken(getMessaging())) || null
}

export function onPushTokenRefresh(listener: (token: string) => void) {
  return canGetReminders() ? onTokenRefresh(getMessaging(), listener) : () => {}
}
