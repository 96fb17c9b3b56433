import type { LocalAudioTrack } from 'livekit-client'
import { useEffect, useEffectEvent } from 'react'
import { watchVolume } from '@/platform/sound/trackProcessors'
import { createSilenceDetector } from './silenceDetector'

/** "mic-only" opens the microphone, but does not detect the end of the learner's turn. */
export type AutoListeningMode = 'off' | 'mic-only' | 'auto-listen'

type AutoListeningOptions = {
  mode: AutoListeningMode
  localMicTrack: LocalAudioTrack | undefined
  setMicEnabled: (enabled: boolean) => Promise<void>
  onSilence: () => void
}

/** Opens the microphone for the learner's turn, and calls `onSilence` when they have finished speaking. */
export function useAutoListening({ mode, localMicTrack, setMicEnabled, onSilence }: AutoListeningOptions) {
  const isOpen = mode !== 'off' && localMicTrack !== undefined
  const handleSilence = useEffectEvent(onSilence)

  useEffect(() => {
    if (!isOpen) return
    void setMicEnabled(true)
    return () => {
      void setMicEnabled(false)
    }
  }, [isOpen, setMicEnabled])

  useEffect(() => {
    if (mode !== 'auto-listen' || !localMicTrack) return
    const hasFinished = createSilenceDetector()
    return watchVolume(localMicTrack, (volume, measuredAt) => {
      if (hasFinished(volume, measuredAt)) handleSilence()
    })
  }, [mode, localMicTrack])
}
