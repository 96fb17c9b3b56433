/*
 * Binds the general coach session to this practice: it supplies the cache, tells whether the round
 * is over, and decides what happens when the microphone is denied or the connection fails. A
 * denied microphone closes the practice through an alert, a failure through an error toast.
 */
import { captureError } from '@/core/report'
import { useLocalization } from '@/core/texts/useLocalization'
import { useMicPermissionDeniedAlert } from '@/design/useMicPermissionDeniedAlert'
import type { VoiceRoomClient } from '@/voice/VoiceRoomClient'
import { isRoundOver } from '../engine/createPracticeRounds'
import { useCoachSession } from '../useCoachSession'
import { usePracticeSessionStore } from '../usePracticeSessionStore'
import { usePracticeShellStore } from '../usePracticeShellStore'
import { leavePractice } from './leavePractice'

/** Connects the learner to the Vocab Coach in `room`. If that fails, the practice closes. */
export function useCoachRoom(room: VoiceRoomClient) {
  const { t } = useLocalization()
  const showDeniedAlert = useMicPermissionDeniedAlert()
  const ttsCache = usePracticeSessionStore((session) => session.ttsCache)

  return useCoachSession(room, {
    ttsCache,
    isOver() {
      // Reads the store at the time of the call, so the answer is current without a new render.
      // Null means that no controller is published, which doesn't count as over.
      const { controller } = usePracticeSessionStore.getState()
      return controller !== null && isRoundOver(controller)
    },
    onMicrophoneDenied() {
      // Cancelling the alert and returning from the settings both end here, so the practice
      // doesn't go on without a microphone.
      const close = () => usePracticeShellStore.getState().close()
      showDeniedAlert({
        title: t('vocab.practice.microphone.denied.title'),
        message: t('vocab.practice.microphone.denied.message'),
        cancelable: false,
        onCancel: close,
        afterOpenSettings: close,
      })
    },
    onFailure(error) {
      captureError('[useCoachShell] LiveKit init failed', error)
      // Shows no toast if the learner is already closing the practice, though the error is still
      // reported.
      leavePractice('error.network.connection.message')
    },
  })
}
