import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { AppState } from 'react-native'
import { captureWarning } from '@/core/report'
import { useLocalization } from '@/core/texts/useLocalization'
import { useMicPermissionDeniedAlert } from '@/design/useMicPermissionDeniedAlert'
import { enterAudioMode } from '@/platform/audioSession'
import { addRecordingListener, pauseRecording, startRecording } from '@/voice/audioPlayback'
import { checkMicrophonePermission } from '@/voice/checkMicrophonePermission'
import type { SocketMessage } from '@/voice/socketConnection'
import { holdSound, releaseSound } from '@/voice/soundUsers'

/** One recording. It may be over while it still waits for the permission. */
type Recording = { isOver: boolean; subscription?: { remove: () => void } }

/** Sends what the learner says. */
export function useDictation(sendMessage: (message: SocketMessage) => void) {
  const { t } = useLocalization()
  const showDeniedAlert = useMicPermissionDeniedAlert()
  const [phase, setPhase] = useState<'off' | 'preparing' | 'listening'>('off')
  const current = useRef<Recording>(undefined)

  function end() {
    const recording = current.current
    if (!recording) return
    current.current = undefined
    recording.isOver = true
    recording.subscription?.remove()
    pauseRecording()
    void releaseSound(recording)
    setPhase('off')
  }

  async function start() {
    if (current.current) return
    const recording: Recording = { isOver: false }
    current.current = recording
    setPhase('preparing')
    try {
      const granted = await checkMicrophonePermission()
      if (recording.isOver) return
      if (!granted) {
        end()
        return showDeniedAlert({
          title: t('vocab.add.microphone.denied.title'),
          message: t('vocab.add.microphone.denied.message'),
        })
      }
      holdSound(recording)
      await enterAudioMode('recording')
      if (recording.isOver) return
      setPhase('listening')
      sendMessage({ type: 'start_audio_transcription' })
      recording.subscription = addRecordingListener(({ data }) =>
        sendMessage({ type: 'user_audio_input_stream', data }),
      )
      await startRecording()
    } catch (error) {
      captureWarning('[vocab] Failed to record', error)
      if (!recording.isOver) end()
    }
  }

  const onLeave = useEffectEvent(end)
  useEffect(() => {
    const subscription = AppState.addEventListener('change', (state) => {
      // The system's question for the microphone also sends the app to the background.
      if (state === 'background' && current.current?.subscription) onLeave()
    })
    return () => {
      subscription.remove()
      onLeave()
    }
  }, [])

  return {
    /** Also while the permission is being asked for. */
    isListening: phase !== 'off',
    isPreparing: phase === 'preparing',
    start,
    stop() {
      end()
      sendMessage({ type: 'stop_audio_transcription' })
    },
    /** Tells a new connection that somebody is speaking. */
    resume() {
      if (current.current?.subscription) sendMessage({ type: 'start_audio_transcription' })
    },
  }
}
