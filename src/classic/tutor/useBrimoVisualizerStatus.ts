import { useState } from 'react'
import { getMicrophonePermissionStatus } from '@/platform/sound/microphonePermission'
import { addPlaybackStatusChangeListener } from '@/voice/playback/audioPlayback'
import { useOnFocus } from '../controls/useOnFocus'
import type { BrimoVisualizerStatus } from './BrimoVisualizer'

/** Returns the status of the tutor on screens where the tutor reads words aloud. */
export function useBrimoVisualizerStatus() {
  const [status, setStatus] = useState<BrimoVisualizerStatus>('idle')

  useOnFocus(() => {
    let isFocused = true
    setStatus('idle')
    const subscription = addPlaybackStatusChangeListener(async ({ playing }) => {
      // Android measures the volume of a clip only if the app may use the microphone. Without the volume, the bars
      // would not move.
      const permission = await getMicrophonePermissionStatus()
      if (isFocused) setStatus(playing && permission.status === 'granted' ? 'active' : 'idle')
    })
    return () => {
      isFocused = false
      subscription.remove()
      setStatus('paused')
    }
  })
  return status
}
