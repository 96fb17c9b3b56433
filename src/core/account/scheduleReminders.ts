import { storage } from '@/platform/storage'
import { scheduleNotifications } from '../api/notifications'
import { repeatUntilDone } from './repeatUntilDone'
import { getLearnerId } from './useAuth'

/** With the learner's id, the key of a text that is stored until the server has scheduled the latest settings. */
const UNSCHEDULED_KEY = 'unscheduled_reminders/'

/** A server that keeps refusing must not receive requests for hours. `resumeScheduling` tries again later. */
const MAX_ATTEMPTS = 8

let newestRequest = 0

/**
 * Schedules the reminders with the settings on the server, in up to `MAX_ATTEMPTS` attempts. Never rejects. The first
 * failure is reported under the text `failure`.
 */
export async function scheduleReminders(failure: string) {
  const learner = getLearnerId()
  if (!learner) return
  const thisRequest = ++newestRequest
  const isOutdated = () => thisRequest !== newestRequest
  const key = UNSCHEDULED_KEY + learner
  await storage.setItem(key, 'true')
  try {
    await repeatUntilDone(scheduleNotifications, (_, failures) => isOutdated() || failures === MAX_ATTEMPTS, failure)
    if (!isOutdated()) await storage.removeItem(key)
  } catch {
    // The learner has signed out, a newer request replaces this one, or all attempts have failed.
  }
}

/** Schedules the reminders if earlier attempts have failed. Call this when the app starts, and when it becomes active. */
export async function resumeScheduling() {
  if (await storage.getItem(UNSCHEDULED_KEY + getLearnerId())) {
    await scheduleReminders('[resumeScheduling] Failed to schedule notifications')
  }
}
