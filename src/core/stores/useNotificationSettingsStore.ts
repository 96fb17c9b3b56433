import { create } from 'zustand'
import { isSignedIn } from '../account/useAuth'
import { getNotificationSettings, scheduleNotifications, updateNotificationSettings } from '../api/notifications'
import { createReader, type ServerData } from '../createReader'
import type { NotificationSettings } from '../records/user'
import { captureError, captureWarning } from '../report'
import { getTimeZone } from '../time'
import { createQueue } from '../waiting'
import { showError } from './showError'

type NotificationSettingsState = ServerData & {
  /** By type of notification, such as "practice_reminder". */
  settings: Record<string, Partial<NotificationSettings>>
  fetchSettings: (userId: string) => Promise<void>
  updateSettings: (userId: string, type: string, changes: Partial<NotificationSettings>) => Promise<void>
  reset: () => void
}

export const useNotificationSettingsStore = create<NotificationSettingsState>()((set, get, store) => {
  const { read, trackChange, reset } = createReader(store, {
    load: getNotificationSettings,
    toState: (rows) => ({ settings: Object.fromEntries(rows.map(({ type, timezone, ...row }) => [type, row])) }),
    failure: '[fetchSettings] Failed to fetch notification settings',
  })
  const sendInTurn = createQueue()
  /** Sends the complete settings, because the table may have no default values, and this device's time zone. */
  async function save(userId: string, type: string) {
    const settings = get().settings[type] ?? {}
    await trackChange(sendInTurn(() => updateNotificationSettings(userId, type, settings)))
    await scheduleNotifications()
  }
  return {
    isLoaded: false,
    settings: {},
    fetchSettings: async (userId) => {
      const rows = (await read(userId)) ?? []
      // After a journey to another time zone, reminders would still come at the old local time.
      const withOldTimeZone = rows.filter(({ enabled, timezone }) => enabled && timezone !== getTimeZone())
      await Promise.all(withOldTimeZone.map(({ type }) => save(userId, type))).catch((error) =>
        captureWarning('[fetchSettings] Failed to move reminders to this time zone', error),
      )
    },
    updateSettings: async (userId, type, changes) => {
      const { settings: before } = get()
      set(({ settings }) => ({ settings: { ...settings, [type]: { ...settings[type], ...changes } } }))
      try {
        await save(userId, type)
      } catch (error) {
        captureError('[updateSettings] Failed to update notification settings', error)
        if (!isSignedIn(userId)) return
        showError('error.network.connection')
        set({ settings: before })
        void read(userId) // perhaps only the response was lost
      }
    },
    reset,
  }
})
