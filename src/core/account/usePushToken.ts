import { useEffect } from 'react'
import { getPushToken, onPushTokenRefresh } from '@/platform/push'
import { savePushToken } from '../api/notifications'
import { captureWarning } from '../report'

/** Reminders reach the device a learner signed in on last, not only the one of their first day. */
export function usePushToken(userId: string | undefined) {
  useEffect(() => {
    if (!userId) return
    const save = async (token: string | null) => {
      try {
        if (token) await savePushToken(userId, token)
      } catch (error) {
        captureWarning('[setupNotifications] Failed to save push token', error)
      }
    }
    getPushToken()
      .then(save)
      .catch((error) => captureWarning('[setupNotifications] Push notification setup failed', error))
    return onPushTokenRefresh(save)
  }, [userId])
}
