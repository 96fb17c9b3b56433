import { useToastStore } from '@/core/stores/useToastStore'
import { triggerHapticNotification } from '@/platform/haptics'
import { usePracticeShellStore } from '../usePracticeShellStore'

/** The practice can't go on: says why, and closes it, unless the learner is closing it already. */
export function leavePractice(messageKey: string) {
  const { phase, close } = usePracticeShellStore.getState()
  if (phase === 'closing' || phase === 'closed') return
  useToastStore.getState().showError(messageKey)
  triggerHapticNotification('error')
  close()
}
