import { Linking } from 'react-native'

// iPhones have no practice reminders; see notificationPermission.android.ts.

/** Whether the app offers practice reminders. */
export const hasReminders = false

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
