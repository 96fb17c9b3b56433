import { useEffect } from 'react'
import { getPushToken, onPushTokenRefresh } from '@/platform/services/push'
import { savePushToken } from '../api/notifications'
import { captureWarning } from '../report'

/**
 * Sends this device's push token to the server, so that reminders also reach devices on which the learner signs in
 * later.
 */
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
