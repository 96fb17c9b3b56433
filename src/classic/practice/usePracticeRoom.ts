import { captureError } from '@/core/report'
import { showError } from '@/core/stores/showError'
import { triggerHapticNotification } from '@/platform/touch/haptics'
import { useCoachSession } from '@/vocabulary/practice/useCoachSession'
import type { VoiceRoomClient } from '@/voice/room/VoiceRoomClient'
import { useBackOrHome } from '../controls/useBackOrHome'

/** Connects the learner with the coach in a voice room. If that fails, it says why and closes the practice. */
export function usePracticeRoom(room: VoiceRoomClient) {
  const goBack = useBackOrHome()
  return useCoachSession(room, {
    close: goBack,
    onFailure(error) {
      captureError('[Practice] Failed to initialize', error)
      showError('error.network.connection')
      triggerHapticNotification('error')
      goBack()
    },
  })
}
