/*
 * Saves the reminder settings and the push token on the server, then has the reminders scheduled.
 * Without the permission, nothing is sent.
 */
import { getPushToken } from '@/platform/push'
import { createNotificationSettings, savePushToken } from '../api/notifications'
import { captureWarning } from '../report'
import { getNotificationPermissions } from './notificationPermission'
import { scheduleReminders } from './scheduleReminders'

/** Registers the device for practice reminders. Never throws, because reminders are optional and an account is not. */
export async function setupNotifications(user_id: string, timezone: string) {
  if (!(await getNotificationPermissions())) return
  try {
    const token = await getPushToken()
    // Both requests run at once. Without a token, only the settings are saved.
    await Promise.all([
      createNotificationSettings({
        user_id,
        type: 'practice_reminder',
        enabled: true,
        smart_scheduling: true,
        timezone,
      }),
      token && savePushToken(user_id, token),
    ])
  } catch (error) {
    return captureWarning('[setupNotifications] Failed to setup notifications', error)
  }
  // Must come after the saving, because scheduling uses the settings on the server.
  await scheduleReminders('[setupNotifications] Failed to schedule notifications')
}
