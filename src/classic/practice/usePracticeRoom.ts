import { useState } from 'react'
import { captureError } from '@/core/report'
import { useClassicToastStore } from '@/core/stores/useClassicToastStore'
import { triggerHapticNotification } from '@/platform/haptics'
import { useCoachSession } from '@/vocabulary/practice/useCoachSession'
import type { SpeechCache } from '@/voice/usePlayAudio'
import type { VoiceRoomClient } from '@/voice/VoiceRoomClient'
import { useBackOrHome } from '../controls/useBackOrHome'

/** Connects the learner with the coach in a voice room. If that fails, it shows an error and closes the practice. */
export function usePracticeRoom(room: VoiceRoomClient) {
  const goBack = useBackOrHome()
  const [ttsCache] = useState<SpeechCache>(() => new Map())

  function closeWithNetworkError() {
    useClassicToastStore.getState().showError('error.network.connection.title', 'error.network.connection.message')
    triggerHapticNotification('error')
    goBack()
  }
  const { sessionReady } = useCoachSession(room, {
    ttsCache,
    onMicrophoneDenied: closeWithNetworkError,
    onFailure(error) {
      captureError('[Practice] Failed to initialize', error)
      closeWithNetworkError()
    },
  })
  return { sessionReady, ttsCache }
}
