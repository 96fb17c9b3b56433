import { useEffect, useRef, useState } from 'react'
import { captureWarning } from '@/core/report'
import { getMicrophonePermissionStatus, watchMicrophonePermission } from '@/platform/microphonePermission'

/**
 * `ensure` waits until the learner has allowed the microphone. `pending` is true while the app must ask for it, also
 * if the learner withdraws the permission while `talking`. `BlockingMicSheet` then asks, and calls `resolve`.
 */
export function useMicPermissionGate(talking: boolean) {
  const [pending, setPending] = useState(false)
  const release = useRef<(() => void) | undefined>(undefined)

  useEffect(() => {
    if (!talking) return
    return watchMicrophonePermission(async () => {
      if (!(await isGranted().catch(() => true))) setPending(true)
    })
  }, [talking])

  async function ensure(isOver: () => boolean) {
    try {
      if (await isGranted()) return true
    } catch (error) {
      captureWarning('[useConversation] mic permission probe failed', error)
      return false
    }
    if (release.current || isOver()) return false

    setPending(true)
    await new Promise<void>((resolve) => {
      release.current = resolve
    })
    return isGranted().catch(() => false)
  }

  function resolve() {
    release.current?.()
    release.current = undefined
    setPending(false)
  }

  return { pending, ensure, resolve }
}

async function isGranted() {
  return (await getMicrophonePermissionStatus()).status === 'granted'
}
