import { useEffect, useRef, useState } from 'react'
import { captureWarning } from '@/core/report'
import { getMicrophonePermissionStatus, watchMicrophonePermission } from '@/platform/sound/microphonePermission'

/**
 * `waitForPermission` waits until the learner has allowed the microphone, and returns false if they have not. `mustAsk`
 * is true while the app must ask for it, also if the learner withdraws the permission while `isTalking`.
 * `BlockingMicSheet` then asks, and calls `stopAsking`.
 */
export function useMicPermissionGate(isTalking: boolean) {
  const [mustAsk, setMustAsk] = useState(false)
  const stopWaiting = useRef<(() => void) | undefined>(undefined)

  useEffect(() => {
    if (!isTalking) return
    return watchMicrophonePermission(async () => {
      if (!(await isGranted().catch(() => true))) setMustAsk(true)
    })
  }, [isTalking])

  async function waitForPermission(isOver: () => boolean) {
    try {
      if (await isGranted()) return true
    } catch (error) {
      captureWarning('[useConversation] mic permission probe failed', error)
      return false
    }
    if (stopWaiting.current || isOver()) return false

    setMustAsk(true)
    await new Promise<void>((resolve) => {
      stopWaiting.current = resolve
    })
    return isGranted().catch(() => false)
  }

  function stopAsking() {
    stopWaiting.current?.()
    stopWaiting.current = undefined
    setMustAsk(false)
  }

  return { mustAsk, waitForPermission, stopAsking }
}

async function isGranted() {
  return (await getMicrophonePermissionStatus()).status === 'granted'
}
