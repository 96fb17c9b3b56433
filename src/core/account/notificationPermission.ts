import { Linking } from 'react-native'

// Reminders come to Android phones only; see notificationPermission.android.ts.

/** May the app post notifications now? */
export async function getNotificationPermissions() {
  return false
}

/** Is there a permission that the learner can still give? */
export async function canRequestNotificationPermissions() {
  return false
}

/** Asks the learner, and says whether the answer was yes. */
export async function requestNotificationPermissions() {
  return false
}

/** The learner's return from there is noticed elsewhere. */
export async function openNotificationSettings() {
  await Linking.openSettings()
}
