/*
 * Finds out whether the microphone may be used and tells the caller about the grant. Checks run on
 * activation, on a return to the app and when the permission watcher fires, while `request` asks
 * the system. Both ways end in `reportGrant`, where a shared ref lets one call through per
 * activation.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { onReturnToApp } from '@/core/onReturnToApp'
import { captureWarning } from '@/core/report'
import { useOneAtATime } from '@/design/press/useOneAtATime'
import {
  getMicrophonePermissionStatus,
  openMicrophoneSettings,
  requestMicrophonePermission,
  watchMicrophonePermission,
} from '@/platform/sound/microphonePermission'

/** Gives the system's permission dialog time to close before the sheet closes. */
const GRANT_DELAY_MS = 500

/** While `active`, checks the microphone permission whenever it may have changed. Calls `onGranted` once. */
export function useMicrophoneAccess(active: boolean, onGranted: () => void) {
  const [canAsk, setCanAsk] = useState(true)
  const reported = useRef(false)

  function reportGrant() {
    if (reported.current) return
    reported.current = true
    onGranted()
  }

  async function probe() {
    try {
      const { status, canAskAgain } = await getMicrophonePermissionStatus()
      if (status === 'granted') reportGrant()
      else setCanAsk(canAskAgain)
    } catch (error) {
      captureWarning('[MicrophonePermissionSheet] permission probe failed', error)
      // The status is unknown after a failure, so assume that asking is still possible.
      setCanAsk(true)
    }
  }

  const request = useOneAtATime(async () => {
    try {
      const { status, canAskAgain } = await requestMicrophonePermission()
      // A check may report the grant during this delay. The ref then turns the late call into a
      // no-op.
      if (status === 'granted') setTimeout(reportGrant, GRANT_DELAY_MS)
      else setCanAsk(canAskAgain)
    } catch (error) {
      captureWarning('[MicrophonePermissionSheet] permission request failed', error)
    }
  })

  function openSettings() {
    openMicrophoneSettings().catch((error) => {
      captureWarning('[MicrophonePermissionSheet] opening the settings failed', error)
    })
  }

  // Sees the latest `onGranted` without being a dependency. Otherwise a new callback would restart
  // the effect and reset `reported`.
  const probeAgain = useEffectEvent(probe)
  useEffect(() => {
    if (!active) return
    reported.current = false
    void probeAgain()
    const stopListening = onReturnToApp(() => void probeAgain())
    const stopWatching = watchMicrophonePermission(() => void probeAgain())
    return () => {
      stopListening()
      stopWatching()
    }
  }, [active])

  return { canAsk, request, openSettings }
}
