import { useToastStore } from '@/core/stores/useToastStore'
import { triggerHapticNotification } from '@/platform/haptics'
import { usePracticeShellStore } from '../usePracticeShellStore'

/** The practice can't go on: says why, and closes it. */
export function leavePractice(messageKey: string) {
  useToastStore.getState().showError(messageKey)
  triggerHapticNotification('error')
  usePracticeShellStore.getState().close()
}
