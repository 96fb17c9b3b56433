import { create } from 'zustand'
import { getNotificationSettings, scheduleNotifications, updateNotificationSettings } from '../api/notifications'
import { createReader, type Held } from '../createReader'
import type { NotificationSettings } from '../records/user'
import { captureError } from '../report'
import { showError } from './showError'

type NotificationSettingsState = Held & {
  /** By type of notification, such as "practice_reminder". */
  settings: Record<string, Partial<NotificationSettings>>
  fetchSettings: (userId: string) => Promise<void>
  updateSettings: (userId: string, type: string, changes: Partial<NotificationSettings>) => Promise<void>
  reset: () => void
}

export const useNotificationSettingsStore = create<NotificationSettingsState>()((set, _get, store) => {
  const { read, change, reset } = createReader(store, {
    ask: getNotificationSettings,
    hold: (rows) => ({ settings: Object.fromEntries(rows.map(({ type, ...row }) => [type, row])) }),
    failure: '[fetchSettings] Failed to fetch notification settings',
  })
  return {
    isKnown: false,
    settings: {},
    fetchSettings: async (userId) => void (await read(userId)),
    updateSettings: async (userId, type, changes) => {
      set(({ settings }) => ({ settings: { ...settings, [type]: { ...settings[type], ...changes } } }))
      try {
        await change(updateNotificationSettings(userId, type, changes))
        await scheduleNotifications()
      } catch (error) {
        captureError('[updateSettings] Failed to update notification settings', error)
        showError('error.network.connection')
        void read(userId)
      }
    },
    reset,
  }
})
