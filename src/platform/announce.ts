import { useEffect } from 'react'
import { AccessibilityInfo } from 'react-native'

/**
 * Lets a phone's screen reader read a message aloud when it appears, and again when `occasion` changes. Does nothing
 * in browsers: they announce elements with the role "alert" or "status", which phones ignore.
 */
export function useAnnouncement(message: string | null | undefined, occasion: unknown = message) {
  useEffect(() => {
    if (message) AccessibilityInfo.announceForAccessibility(message)
  }, [message, occasion])
}
