/*
 * Saves the device's push token for the signed-in learner, once at the start and again after each
 * refresh. Without a user id, it does nothing.
 */
import { useEffect } from 'react'
import { savePushToken } from '@/core/api/notifications'
import { captureWarning } from '@/core/report'
import { getPushToken, onPushTokenRefresh } from '@/platform/push'

/** Keeps the server's address for this learner's reminders true. */
export function usePushToken(userId: string | undefined) {
  useEffect(() => {
    if (!userId) return
    async function save(token: string | null) {
      try {
        if (token) await savePushToken(userId!, token)
      } catch (error) {
        // `save` handles its own errors, so the `catch` below only sees failures of
        // `getPushToken`.
        captureWarning('[setupNotifications] Failed to save push token', error)
      }
    }
    getPushToken()
      .then(save)
      .catch((error) => captureWarning('[setupNotifications] Push notification setup failed', error))
    return onPushTokenRefresh(save)
  }, [userId])
}
