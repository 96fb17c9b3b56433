import { getApps } from '@react-native-firebase/app'
import { getMessaging, getToken } from '@react-native-firebase/messaging'

/** This device's address for reminders. None when the build has no messaging project. */
export async function getPushToken() {
  if (getApps().length === 0) return null
  return (await getToken(getMessaging())) || null
}
