import { useEffect } from 'react'
import { AccessibilityInfo } from 'react-native'

const announcedOccasions = new WeakSet<object>()

/**
 * Lets a phone's screen reader read a message aloud when it appears. With an `occasion`, it does so once for each of
 * these objects, even if several components show the message one after another. Does nothing in browsers: they announce
 * elements with the role "alert" or "status", which phones ignore.
 */
export function useAnnouncement(message: string | null | undefined, occasion?: object | null) {
  useEffect(() => {
    if (!message || (occasion && announcedOccasions.has(occasion))) return
    if (occasion) announcedOccasions.add(occasion)
    AccessibilityInfo.announceForAccessibility(message)
  }, [message, occasion])
}
