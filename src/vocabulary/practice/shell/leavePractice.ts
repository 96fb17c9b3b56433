import { useToastStore } from '@/core/stores/useToastStore'
import { triggerHapticNotification } from '@/platform/touch/haptics'
import { usePracticeShellStore } from '../usePracticeShellStore'

/**
 * Shows `messageKey` as an error and closes the practice. Does nothing if the practice is already closing or closed.
 */
export function leavePractice(messageKey: string) {
  const { phase, close } = usePracticeShellStore.getState()
  if (phase === 'closing' || phase === 'closed') return
  useToastStore.getState().showError(messageKey)
  triggerHapticNotification('error')
  close()
}
