import { useState } from 'react'
import { captureError } from '@/core/report'
import { useClassicToastStore } from '@/core/stores/useClassicToastStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { useMicPermissionDeniedAlert } from '@/design/useMicPermissionDeniedAlert'
import { triggerHapticNotification } from '@/platform/haptics'
import { useCoachSession } from '@/vocabulary/practice/useCoachSession'
import type { SpeechCache } from '@/voice/usePlayAudio'
import type { VoiceRoomClient } from '@/voice/VoiceRoomClient'
import { useBackOrHome } from '../controls/useBackOrHome'

/** Connects the learner with the coach in a voice room. If that fails, it says why and closes the practice. */
export function usePracticeRoom(room: VoiceRoomClient) {
  const { t } = useLocalization()
  const goBack = useBackOrHome()
  const showDeniedAlert = useMicPermissionDeniedAlert()
  const [ttsCache] = useState<SpeechCache>(() => new Map())

  const { sessionReady } = useCoachSession(room, {
    ttsCache,
    onMicrophoneDenied() {
      showDeniedAlert({
        title: t('vocab.practice.microphone.denied.title'),
        message: t('vocab.practice.microphone.denied.message'),
        cancelable: false,
        onCancel: goBack,
        afterOpenSettings: goBack,
      })
    },
    onFailure(error) {
      captureError('[Practice] Failed to initialize', error)
      useClassicToastStore.getState().showError('error.network.connection.title', 'error.network.connection.message')
      triggerHapticNotification('error')
      goBack()
    },
  })
  return { sessionReady, ttsCache }
}
