import { storage } from '@/platform/storage'
import { scheduleNotifications } from '../api/notifications'
import { repeatUntilDone } from './repeatUntilDone'
import { getLearnerId } from './useAuth'

/** With the learner's id, the key of a text that is stored until the server has scheduled the latest settings. */
const UNSCHEDULED_KEY = 'unscheduled_reminders/'

let newestRequest = 0

/**
 * Schedules the reminders with the settings on the server. Repeats this until it succeeds. Never rejects. The first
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
    await repeatUntilDone(scheduleNotifications, isOutdated, failure)
    if (!isOutdated()) await storage.removeItem(key)
  } catch {
    // The learner has signed out, or a newer request repeats this.
  }
}

/** Schedules the reminders if the app was closed before that succeeded. */
export async function resumeScheduling() {
  if (await storage.getItem(UNSCHEDULED_KEY + getLearnerId())) {
    await scheduleReminders('[resumeScheduling] Failed to schedule notifications')
  }
}
