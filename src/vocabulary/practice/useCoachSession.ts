import { useEffect, useEffectEvent, useState } from 'react'
import { createPractice } from '@/core/api/conversations'
import { useLocalization } from '@/core/texts/useLocalization'
import { onLongAbsence } from '@/platform/runtime/longAbsence'
import { checkMicrophonePermission } from '@/voice/room/checkMicrophonePermission'
import { PRELOADED_SPEECH_TOPIC } from '@/voice/room/roomMessages'
import { useMicPermissionDeniedAlert } from '@/voice/room/useMicPermissionDeniedAlert'
import type { VoiceRoomClient } from '@/voice/room/VoiceRoomClient'
import { usePracticeSessionStore } from './usePracticeSessionStore'

type Options = {
  /** Closes the practice. */
  close: () => void
  /** Called if the coach cannot be reached or is lost. Must show an error and close the practice. */
  onFailure: (error: unknown) => void
}

/**
 * Connects the learner to the Vocab Coach in `room`. The practice ends if the room is lost and can't reconnect, or if
 * the learner leaves the app for some minutes.
 */
export function useCoachSession(room: VoiceRoomClient, { close, onFailure }: Options) {
  const { connect, disconnect, onData, onTextStream, connectionState, disconnectReason } = room
  const { t } = useLocalization()
  const showDeniedAlert = useMicPermissionDeniedAlert()
  const [sessionReady, setSessionReady] = useState(false)

  const showWhyDenied = useEffectEvent(() =>
    showDeniedAlert({
      title: t('vocab.practice.microphone.denied.title'),
      message: t('vocab.practice.microphone.denied.message'),
      cancelable: false,
      onCancel: close,
      afterOpenSettings: close,
    }),
  )
  const reportFailure = useEffectEvent(onFailure)
  const leave = useEffectEvent(() => {
    if (connectionState === 'disconnected') return // the learner has left the app while reading the results
    void disconnect()
    close()
  })

  useEffect(() => {
    let isOpen = true
    async function join() {
      const isAllowed = await checkMicrophonePermission()
      if (!isOpen) return
      if (!isAllowed) return showWhyDenied()
      const { token } = await createPractice()
      if (isOpen) await connect(token)
    }
    join().catch((error) => {
      if (isOpen) reportFailure(error)
    })

    const removeListeners = [
      onData(({ type }) => {
        if (type === 'session_initialized') setSessionReady(true)
      }),
      onTextStream(PRELOADED_SPEECH_TOPIC, (audio, { text }) => {
        if (audio && text) usePracticeSessionStore.getState().ttsCache.set(text, audio)
      }),
      onLongAbsence(() => leave()),
    ]
    return () => {
      isOpen = false
      for (const remove of removeListeners) remove()
    }
  }, [connect, onData, onTextStream])

  const isLost = disconnectReason !== undefined && disconnectReason !== 'CLIENT_INITIATED'
  useEffect(() => {
    if (isLost) reportFailure(new Error('The voice room was lost'))
  }, [isLost])

  return { sessionReady }
}
