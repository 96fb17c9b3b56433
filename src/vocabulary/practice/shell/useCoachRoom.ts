import { useEffect, useEffectEvent, useState } from 'react'
import { createPractice } from '@/core/api/conversations'
import { captureError } from '@/core/report'
import { useLocalization } from '@/core/texts/useLocalization'
import { useMicPermissionDeniedAlert } from '@/design/useMicPermissionDeniedAlert'
import { checkMicrophonePermission } from '@/voice/checkMicrophonePermission'
import { PRELOADED_SPEECH_TOPIC } from '@/voice/roomMessages'
import type { VoiceRoomClient } from '@/voice/VoiceRoomClient'
import { isRoundOver } from '../engine/createPracticeRounds'
import { usePracticeSessionStore } from '../usePracticeSessionStore'
import { usePracticeShellStore } from '../usePracticeShellStore'
import { leavePractice } from './leavePractice'

/** Connects the learner to the Vocab Coach in `room`. If that fails or the connection is lost, the practice closes. */
export function useCoachRoom(room: VoiceRoomClient) {
  const { t } = useLocalization()
  const [sessionReady, setSessionReady] = useState(false)
  const showDeniedAlert = useMicPermissionDeniedAlert()
  const { connect, onData, onTextStream, localMicTrack, disconnectReason } = room

  const explainDenial = useEffectEvent(() => {
    const close = () => usePracticeShellStore.getState().close()
    showDeniedAlert({
      title: t('vocab.practice.microphone.denied.title'),
      message: t('vocab.practice.microphone.denied.message'),
      cancelable: false,
      onCancel: close,
      afterOpenSettings: close,
    })
  })

  useEffect(() => {
    let hasLeft = false
    async function join() {
      const isAllowed = await checkMicrophonePermission()
      if (hasLeft) return
      if (!isAllowed) return explainDenial()
      const { token } = await createPractice()
      if (!hasLeft) await connect(token)
    }
    const stopMessages = onData(({ type }) => {
      if (type === 'session_initialized') setSessionReady(true)
    })
    const stopSpeech = onTextStream(PRELOADED_SPEECH_TOPIC, (audio, { text }) => {
      if (audio && text) usePracticeSessionStore.getState().ttsCache.set(text, audio)
    })
    join().catch((error) => {
      if (hasLeft) return
      captureError('[useCoachShell] LiveKit init failed', error)
      leavePractice('error.network.connection.message')
    })
    return () => {
      hasLeft = true
      stopMessages()
      stopSpeech()
    }
  }, [connect, onData, onTextStream])

  // Until there is a microphone track, `join` reports errors. Later, the room reconnects by itself after a short
  // interruption, and sets `disconnectReason` only if it is lost.
  const isLost = localMicTrack !== undefined && disconnectReason !== undefined
  useEffect(() => {
    const { controller } = usePracticeSessionStore.getState()
    if (isLost && !(controller && isRoundOver(controller))) leavePractice('error.network.connection.message')
  }, [isLost])

  return { sessionReady }
}
