import { isDevice } from 'expo-device'
import { Linking, PermissionsAndroid, Platform } from 'react-native'
import { onReturnToApp } from '../onReturnToApp'

export const hasReminders = true

const { POST_NOTIFICATIONS } = PermissionsAndroid.PERMISSIONS

/** Before Android 13 (API level 33), every app may post notifications. */
const mustAsk = Number(Platform.Version) >= 33

export async function getNotificationPermissions() {
  return isDevice && (!mustAsk || (await PermissionsAndroid.check(POST_NOTIFICATIONS)))
}

export async function canRequestNotificationPermissions() {
  return isDevice && mustAsk && !(await PermissionsAndroid.check(POST_NOTIFICATIONS))
}

export async function requestNotificationPermissions() {
  return isDevice && (await PermissionsAndroid.request(POST_NOTIFICATIONS)) === 'granted'
}

/** Opens the app's page in the system settings. Resolves when the learner returns. */
export async function openNotificationSettings() {
  await Linking.openSettings()
  await new Promise<void>((resolve) => {
    const stopListening = onReturnToApp(() => {
      stopListening()
      resolve()
    })
  })
}
