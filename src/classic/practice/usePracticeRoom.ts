import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { createPractice } from '@/core/api/conversations'
import { captureError } from '@/core/report'
import { useClassicToastStore } from '@/core/stores/useClassicToastStore'
import { triggerHapticNotification } from '@/platform/haptics'
import { PRELOADED_SPEECH_TOPIC } from '@/voice/roomMessages'
import type { SpeechCache } from '@/voice/usePlayAudio'
import type { VoiceRoomClient } from '@/voice/VoiceRoomClient'
import { useBackOrHome } from '../controls/useBackOrHome'

/**
 * Connects the learner with the coach in a voice room. If that fails or the connection is lost, it shows an error and
 * closes the practice.
 */
export function usePracticeRoom({ connect, onData, onTextStream, disconnectReason }: VoiceRoomClient) {
  const goBack = useBackOrHome()
  const [sessionReady, setSessionReady] = useState(false)
  const [ttsCache] = useState<SpeechCache>(() => new Map())
  const hasLeft = useRef(false)

  /** Runs only once: a failed connection can cause both an error and a `disconnectReason`. */
  const leave = useEffectEvent(() => {
    if (hasLeft.current) return
    hasLeft.current = true
    useClassicToastStore.getState().showError('error.network.connection.title', 'error.network.connection.message')
    triggerHapticNotification('error')
    goBack()
  })

  useEffect(() => {
    let isUnmounted = false
    async function initializePractice() {
      const { token } = await createPractice()
      if (!isUnmounted) await connect(token)
    }
    const stopMessages = onData(({ type }) => {
      if (type === 'session_initialized') setSessionReady(true)
    })
    const stopSpeech = onTextStream(PRELOADED_SPEECH_TOPIC, (audio, { text }) => {
      if (audio && text) ttsCache.set(text, audio)
    })
    initializePractice().catch((error) => {
      if (isUnmounted) return
      captureError('[Practice] Failed to initialize', error)
      leave()
    })
    return () => {
      isUnmounted = true
      stopMessages()
      stopSpeech()
    }
  }, [connect, onData, onTextStream, ttsCache])

  const isLost = disconnectReason !== undefined && disconnectReason !== 'CLIENT_INITIATED'
  useEffect(() => {
    if (isLost) leave()
  }, [isLost])

  return { sessionReady, ttsCache }
}
