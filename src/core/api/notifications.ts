import { z } from 'zod'
import { getPushToken } from '@/platform/services/push'
import { answerOf, supabase } from '../backend'
import { type NotificationSettings, NotificationSettingsSchema } from '../records/user'
import { getTimeZone } from '../time'
import { wait } from '../waiting'

export async function savePushToken(user_id: string, token: string) {
  const last_seen = await getDatabaseUTCTimestamp()
  await answerOf(
    supabase
      .from('user_push_tokens')
      .upsert({ user_id, token, platform: 'android', last_seen }, { onConflict: 'user_id,token' }),
  )
}

/**
 * Stops reminders on this device for a learner who signs out. There is no token on iPhones, and on Android without
 * Firebase.
 */
export async function removeDevicePushToken(user_id: string) {
  const token = await getPushToken()
  if (!token) return
  await answerOf(supabase.from('user_push_tokens').delete().eq('user_id', user_id).eq('token', token))
}

export function getNotificationSettings(user_id: string) {
  return answerOf(
    supabase
      .from('user_notification_settings')
      .select('enabled, smart_scheduling, preferred_time, type, timezone')
      .eq('user_id', user_id),
    z.array(NotificationSettingsSchema.extend({ type: z.string(), timezone: z.string().nullable() })),
  )
}

export async function updateNotificationSettings(
  user_id: string,
  type: string,
  changes: Partial<NotificationSettings>,
) {
  const updated_at = await getDatabaseUTCTimestamp()
  const row = { user_id, type, ...changes, timezone: getTimeZone(), updated_at }
  await answerOf(supabase.from('user_notification_settings').upsert(row, { onConflict: 'user_id,type' }))
}

/** Asks the server to schedule the reminders again with the learner's current settings. */
export async function scheduleNotifications() {
  await answerOf(supabase.functions.invoke('schedule-notifications'))
}

const MAX_TIMESTAMP_WAIT_MS = 3000

/** Returns the server's time, or this device's time if the server does not respond soon. */
async function getDatabaseUTCTimestamp() {
  const answer = await Promise.race([supabase.rpc('get_current_timestamp'), wait(MAX_TIMESTAMP_WAIT_MS)])
  const time = new Date(String(answer?.data))
  return Number.isNaN(time.getTime()) ? new Date() : time
}
