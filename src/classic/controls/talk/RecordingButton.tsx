import { useEffect, useEffectEvent } from 'react'
import { AppState } from 'react-native'
import { onReturnToApp } from '@/core/onReturnToApp'
import { captureError } from '@/core/report'
import { addRecordingListener, pauseRecording, startRecording } from '@/voice/audioPlayback'
import { RecordingButtonVisual } from './RecordingButtonVisual'
import { type TalkButtonProps, useTalkButton } from './useTalkButton'

type RecordingButtonProps = TalkButtonProps & {
  /** Gets each chunk of the recording. */
  sendAudioData: (data: string) => void
}

/** Records the learner outside a voice room. */
export function RecordingButton({ sendAudioData, ...props }: RecordingButtonProps) {
  const button = useTalkButton(props, {
    open: () => void openRecorder(),
    close: pauseRecording,
    speechLevel: [0.15, 0.2],
    loudLevel: 1,
  })
  const hear = useEffectEvent(({ data, volume }: { data: string; volume: number }) => {
    if (!button.isRecording) return
    sendAudioData(data)
    button.hear(Math.min(1, volume * 10))
  })
  useEffect(() => {
    const subscription = addRecordingListener((chunk) => hear(chunk))
    return () => subscription.remove()
  }, [])
  useReturningRecorder(!!props.autoRecord && button.isRecording)
  return <RecordingButtonVisual size={props.size} {...button.visual} />
}

async function openRecorder() {
  try {
    await startRecording()
  } catch (error) {
    if (AppState.currentState === 'active') captureError('[RecordingButton] Error starting recording', error)
  }
}

/** The system takes the recorder away in the background, and may not give it back at once. */
function useReturningRecorder(recording: boolean) {
  useEffect(() => {
    if (!recording) return
    let attempts = 0
    let timer: ReturnType<typeof setTimeout> | undefined
    async function restart() {
      try {
        attempts += 1
        await startRecording()
      } catch (error) {
        if (attempts < MAX_ATTEMPTS) timer = setTimeout(restart, 100)
        else captureError(`[RecordingButton] Failed to restart recording after ${attempts} attempts`, error)
      }
    }
    const stop = onReturnToApp(() => {
      attempts = 0
      void restart()
    })
    return () => {
      stop()
      clearTimeout(timer)
    }
  }, [recording])
}

const MAX_ATTEMPTS = 5
