import { useState } from 'react'
import { lazyScreen } from '@/core/lazyScreen'

const MicrophonePermissionSheet = lazyScreen(
  async () => (await import('./MicrophonePermissionSheet')).MicrophonePermissionSheet,
)

type Props = {
  visible: boolean
  onGranted: () => void
  /** Called when the sheet has closed. */
  onResolved?: () => void
}

/** Keeps the sheet mounted until its closing animation has ended. */
export function BlockingMicSheet({ visible, onGranted, onResolved }: Props) {
  const [shown, setShown] = useState(visible)
  if (visible && !shown) setShown(true)
  if (!shown) return null

  function handleDismissed() {
    setShown(false)
    onResolved?.()
  }

  return <MicrophonePermissionSheet visible={visible} onGranted={onGranted} onDismissed={handleDismissed} />
}
