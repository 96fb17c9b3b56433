import { isDevice } from 'expo-device'
import { Linking, PermissionsAndroid, Platform } from 'react-native'

export const hasReminders = true

const { POST_NOTIFICATIONS } = PermissionsAndroid.PERMISSIONS

/** Older versions of Android let every app post notifications. */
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

/** The learner's return from there is noticed elsewhere. */
export async function openNotificationSettings() {
  await Linking.openSettings()
}
