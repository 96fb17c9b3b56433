import { useEffect, useRef, useState } from 'react'
import { captureWarning } from '@/core/report'
import { getMicrophonePermissionStatus, watchMicrophonePermission } from '@/platform/microphonePermission'

/**
 * `ensure` waits until the learner has allowed the microphone. `pending` is true while the app must ask for it, also
 * if the learner withdraws the permission while `isTalking`. `BlockingMicSheet` then asks, and calls `resolve`.
 */
export function useMicPermissionGate(isTalking: boolean) {
  const [pending, setPending] = useState(false)
  const stopWaiting = useRef<(() => void) | undefined>(undefined)

  useEffect(() => {
    if (!isTalking) return
    return watchMicrophonePermission(async () => {
      if (!(await isGranted().catch(() => true))) setPending(true)
    })
  }, [isTalking])

  async function ensure(isOver: () => boolean) {
    try {
      if (await isGranted()) return true
    } catch (error) {
      captureWarning('[useConversation] mic permission probe failed', error)
      return false
    }
    if (stopWaiting.current || isOver()) return false

    setPending(true)
    await new Promise<void>((resolve) => {
      stopWaiting.current = resolve
    })
    return isGranted().catch(() => false)
  }

  function resolve() {
    stopWaiting.current?.()
    stopWaiting.current = undefined
    setPending(false)
  }

  return { pending, ensure, resolve }
}

async function isGranted() {
  return (await getMicrophonePermissionStatus()).status === 'granted'
}
