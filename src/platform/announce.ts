import { useEffect } from 'react'
import { AccessibilityInfo } from 'react-native'

/**
 * Makes the phone's screen reader say a message when it appears, and again for each new `occasion`.
 * Browsers do nothing here: they announce a message by its role, "alert" or "status", which phones ignore.
 */
export function useAnnouncement(message: string | null | undefined, occasion: unknown = message) {
  useEffect(() => {
    if (message) AccessibilityInfo.announceForAccessibility(message)
  }, [message, occasion])
}
