import { Linking } from 'react-native'

// iPhones have no practice reminders. For Android, see notificationPermission.android.ts.

/** Whether the app offers practice reminders. */
export const hasReminders = false

/** Returns whether the app may post notifications. */
export async function getNotificationPermissions() {
  return false
}

/** Returns whether the app can still ask the learner for the permission. */
export async function canRequestNotificationPermissions() {
  return false
}

/** Asks the learner for the permission. Returns whether it was granted. */
export async function requestNotificationPermissions() {
  return false
}

/** Opens the app's page in the system settings. Resolves at once, not when the learner returns. */
export async function openNotificationSettings() {
  await Linking.openSettings()
}
