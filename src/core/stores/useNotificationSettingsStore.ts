import { create } from 'zustand'
import { isSignedIn } from '../account/useAuth'
import {
  getNotificationSettings,
  type NotificationSettings,
  scheduleNotifications,
  updateNotificationSettings,
} from '../api/notifications'
import { captureError } from '../report'

type NotificationSettingsState = {
  /** By type of notification, such as "practice_reminder". */
  settings: Record<string, Partial<NotificationSettings>>
  fetchSettings: (userId: string) => Promise<void>
  updateSettings: (userId: string, type: string, changes: Partial<NotificationSettings>) => Promise<void>
  reset: () => void
}

export const useNotificationSettingsStore = create<NotificationSettingsState>()((set) => ({
  settings: {},
  fetchSettings: async (userId) => {
    try {
      const rows = await getNotificationSettings(userId)
      if (isSignedIn(userId)) set({ settings: Object.fromEntries(rows.map(({ type, ...row }) => [type, row])) })
    } catch (error) {
      captureError('[fetchSettings] Failed to fetch notification settings', error)
    }
  },
  updateSettings: async (userId, type, changes) => {
    set(({ settings }) => ({ settings: { ...settings, [type]: { ...settings[type], ...changes } } }))
    try {
      await updateNotificationSettings(userId, type, changes)
      await scheduleNotifications()
    } catch (error) {
      captureError('[updateSettings] Failed to update notification settings', error)
    }
  },
  reset: () => set({ settings: {} }),
}))
