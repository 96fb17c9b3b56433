import { getApps } from '@react-native-firebase/app'
import { getMessaging, getToken, onTokenRefresh } from '@react-native-firebase/messaging'

/** A build without a messaging project gets no reminders. */
const hasProject = () => getApps().length > 0

/** This device's address for reminders. */
export async function getPushToken() {
  if (!hasProject()) return null
  return (await getToken(getMessaging())) || null
}

export function onPushTokenRefresh(listener: (token: string) => void) {
  return hasProject() ? onTokenRefresh(getMessaging(), listener) : () => {}
}
