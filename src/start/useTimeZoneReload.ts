import { reloadAppAsync } from 'expo'
import { useEffect } from 'react'
import { getTimeZone } from '@/core/time'
import { onForegroundChange } from '@/platform/pageClosing'
import { isSoundInUse } from '@/voice/soundUsers'

/** A shorter absence may belong to what the learner is doing, such as reading an email to sign in. */
const MIN_ABSENCE_MS = 3 * 60_000

/**
 * Reloads the app when the learner returns to it in another time zone, but not during a talk. On phones, the JavaScript
 * engine keeps the time zone in which it was started, so that all days would be wrong. Remove this when React Native
 * calls the engine's `resetTimezoneCache`.
 */
export function useTimeZoneReload() {
  useEffect(() => {
    const engineTimeZone = getTimeZone()
    let leftAt = 0
    let isTalking = false
    return onForegroundChange((isInForeground) => {
      if (!isInForeground) {
        leftAt = Date.now()
        isTalking = isSoundInUse()
        return
      }
      const mayReload = !isTalking && Date.now() - leftAt >= MIN_ABSENCE_MS
      if (mayReload && getTimeZone() !== engineTimeZone) void reloadAppAsync()
    })
  }, [])
}
