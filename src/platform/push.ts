import { getApps } from '@react-native-firebase/app'
import { getMessaging, getToken, onTokenRefresh } from '@react-native-firebase/messaging'

/** A build without a Firebase project gets no reminders. */
const hasProject = () => getApps().length > 0

/** Returns the token by which reminders reach this device, or null if there is none. */
export async function getPushToken() {
  if (!hasProject()) return null
  return (await getToken(getMessaging())) || null
}

export function onPushTokenRefresh(listener: (token: string) => void) {
  return hasProject() ? onTokenRefresh(getMessaging(), listener) : () => {}
}
