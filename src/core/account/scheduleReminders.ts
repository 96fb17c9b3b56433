import { storage } from '@/platform/runtime/storage'
import { scheduleNotifications } from '../api/notifications'
import { captureWarning } from '../report'
import { getLearnerId } from './useAuth'

/** With the learner's id, the key of a text that is stored until the server has scheduled the latest settings. */
const UNSCHEDULED_KEY = 'unscheduled_reminders/'

/** Schedules the reminders with the settings on the server. Never rejects. Reports a failure under the text `failure`. */
export async function scheduleReminders(failure: string) {
  const key = UNSCHEDULED_KEY + getLearnerId()
  await storage.setItem(key, 'true')
  try {
    await scheduleNotifications()
    await storage.removeItem(key)
  } catch (error) {
    captureWarning(failure, error)
  }
}

/** Schedules the reminders if that has failed before. Call this when the app starts, and when it becomes active. */
export async function resumeScheduling() {
  if (await storage.getItem(UNSCHEDULED_KEY + getLearnerId())) {
    await scheduleReminders('[resumeScheduling] Failed to schedule notifications')
  }
}
