/*
 * Holds the notification settings of the learner and saves changes to them. Both loading and
 * updating can end in `save`, which passes the new state and the request to the reader and then
 * has the reminders scheduled again. A failed update shows an error to the learner, while a failed
 * time zone correction after loading only leaves a warning.
 */
import { create } from 'zustand'
import { resumeScheduling, scheduleReminders } from '../account/scheduleReminders'
import { getNotificationSettings, updateNotificationSettings } from '../api/notifications'
import { createReader, type ScreenData } from '../createReader'
import type { NotificationSettings } from '../records/user'
import { captureError, captureWarning } from '../report'
import { getTimeZone } from '../time'
import { showError } from './showError'

type NotificationSettingsState = ScreenData & {
  /** By type of notification, such as "practice_reminder". */
  settings: Record<string, Partial<NotificationSettings>>
  fetchSettings: (userId: string) => Promise<void>
  /**
   * Doesn't reject if saving fails, so callers can't tell from the promise whether the change was
   * saved.
   */
  updateSettings: (userId: string, type: string, changes: Partial<NotificationSettings>) => Promise<void>
  reset: () => void
}

/** The settings of a learner who has not chosen any. */
export const DEFAULT_SETTINGS = { enabled: false, smart_scheduling: true }

export const useNotificationSettingsStore = create<NotificationSettingsState>()((_set, get, store) => {
  const { read, tryAgain, change, reset } = createReader(store, {
    load: getNotificationSettings,
    // Leaves the time zone out of the state, so `fetchSettings` has to compare the rows that
    // `read` returns.
    toState: (rows) => ({ settings: Object.fromEntries(rows.map(({ type, timezone, ...row }) => [type, row])) }),
    failure: '[fetchSettings] Failed to fetch notification settings',
  })
  /** Sends the complete settings, because the table may have no default values, and this device's time zone. */
  async function save(userId: string, type: string, changes: Partial<NotificationSettings>) {
    // Later spreads win: with nothing stored, `{ enabled: true }` becomes `{ enabled: true,
    // smart_scheduling: true }`. Each call reads the store again, so the request is built from the
    // settings at that moment.
    const merge = () => ({ ...DEFAULT_SETTINGS, ...get().settings[type], ...changes })
    await change(
      ({ settings }) => ({ settings: { ...settings, [type]: merge() } }),
      () => updateNotificationSettings(userId, type, merge()),
    )
    // Not reached if the change fails. The save doesn't wait for the scheduling.
    void scheduleReminders('[updateSettings] Failed to update notification settings')
  }
  return {
    isLoaded: false,
    tryAgain,
    settings: {},
    fetchSettings: async (userId) => {
      void resumeScheduling()
      const rows = (await read(userId)) ?? []
      // After a journey to another time zone, reminders would still come at the old local time.
      const withOldTimeZone = rows.filter(({ enabled, timezone }) => enabled && timezone !== getTimeZone())
      // Empty changes send the existing settings again. Types that are switched off are skipped.
      await Promise.all(withOldTimeZone.map(({ type }) => save(userId, type, {}))).catch((error) =>
        captureWarning('[fetchSettings] Failed to move reminders to this time zone', error),
      )
    },
    updateSettings: async (userId, type, changes) => {
      try {
        await save(userId, type, changes)
      } catch (error) {
        captureError('[updateSettings] Failed to update notification settings', error)
        showError('error.network.connection')
      }
    },
    reset,
  }
})
