import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { AppState } from 'react-native'
import { captureWarning } from '@/core/report'
import { useLocalization } from '@/core/texts/useLocalization'
import { audioEvents } from '@/platform/sound/audioEvents'
import { enterAudioMode } from '@/platform/sound/audioSession'
import { addRecordingListener, pauseRecording, startRecording } from '@/voice/playback/audioPlayback'
import { holdSound, releaseSound } from '@/voice/playback/soundUsers'
import { checkMicrophonePermission } from '@/voice/room/checkMicrophonePermission'
import { useMicPermissionDeniedAlert } from '@/voice/room/useMicPermissionDeniedAlert'
import type { SocketMessage } from '@/voice/socket/socketConnection'

/** One recording. It can end while the app is still asking for permission. */
type Recording = { isOver: boolean; subscription?: { remove: () => void } }

/** Records the learner and streams the audio to the server. */
export function useDictation(sendMessage: (message: SocketMessage) => void) {
  const { t } = useLocalization()
  const showDeniedAlert = useMicPermissionDeniedAlert()
  const [phase, setPhase] = useState<'off' | 'preparing' | 'listening'>('off')
  const recordingRef = useRef<Recording>(undefined)

  function endRecording() {
    const recording = recordingRef.current
    if (!recording) return
    recordingRef.current = undefined
    recording.isOver = true
    recording.subscription?.remove()
    pauseRecording()
    void releaseSound(recording)
    setPhase('off')
  }

  async function start() {
    if (recordingRef.current) return
    const recording: Recording = { isOver: false }
    recordingRef.current = recording
    setPhase('preparing')
    try {
      const granted = await checkMicrophonePermission()
      if (recording.isOver) return
      if (!granted) {
        endRecording()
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
      if (!recording.isOver) endRecording()
    }
  }

  function stop() {
    if (!recordingRef.current) return
    endRecording()
    sendMessage({ type: 'stop_audio_transcription' })
  }

  const stopLatest = useEffectEvent(stop)
  useEffect(() => {
    const subscription = audioEvents.addListener('onAudioInterruption', ({ type }) => {
      if (type === 'began') stopLatest()
    })
    return () => subscription.remove()
  }, [])

  // The server need not be informed when the screen unmounts: the connection closes, too.
  const endOnUnmount = useEffectEvent(endRecording)
  useEffect(() => {
    const subscription = AppState.addEventListener('change', (state) => {
      // Only end a recording that has started: the system's permission dialog also sends the app to the background.
      if (state === 'background' && recordingRef.current?.subscription) stopLatest()
    })
    return () => {
      subscription.remove()
      endOnUnmount()
    }
  }, [])

  return {
    /** True from the press on the microphone, so also while the app asks for permission. */
    isOn: phase !== 'off',
    isPreparing: phase === 'preparing',
    start,
    stop,
    /** Call this after a reconnect. It informs the server that a recording is still running. */
    resume() {
      if (recordingRef.current?.subscription) sendMessage({ type: 'start_audio_transcription' })
    },
  }
}
