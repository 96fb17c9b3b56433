import { reloadAppAsync } from 'expo'
import { useEffect } from 'react'
import { getTimeZone } from '@/core/time'
import { onForegroundChange } from '@/platform/pageClosing'
import { isSoundInUse } from '@/voice/soundUsers'

/**
 * Reloads the app when the learner returns to it after a journey, but not during a talk. On phones, the JavaScript
 * engine keeps the time zone in which it was started, so that all days and hours would be wrong. Not needed any more when
 * React Native calls the engine's `resetTimezoneCache`.
 */
export function useTimeZoneReload() {
  useEffect(() => {
    let firstTimeZone: string | undefined
    let isTalking = false
    return onForegroundChange((isInForeground) => {
      if (!isInForeground) {
        firstTimeZone ??= getTimeZone()
        isTalking = isSoundInUse()
      } else if (!isTalking && getTimeZone() !== firstTimeZone) void reloadAppAsync()
    })
  }, [])
}
