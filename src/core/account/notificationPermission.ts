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
