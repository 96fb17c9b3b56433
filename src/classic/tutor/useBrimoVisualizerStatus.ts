import { useFocusEffect } from 'expo-router'
import { useState } from 'react'
import { getMicrophonePermissionStatus } from '@/platform/microphonePermission'
import { addPlaybackStatusChangeListener } from '@/voice/audioPlayback'
import type { BrimoVisualizerStatus } from './BrimoVisualizer'

/** For screens on which the tutor reads aloud. */
export function useBrimoVisualizerStatus() {
  const [status, setStatus] = useState<BrimoVisualizerStatus>('idle')

  const followPlayback = () => {
    let isFocused = true
    setStatus('idle')
    const subscription = addPlaybackStatusChangeListener(async ({ playing }) => {
      // Without the microphone the player tells no loudness to follow.
      const permission = await getMicrophonePermissionStatus()
      if (isFocused) setStatus(playing && permission.status === 'granted' ? 'active' : 'idle')
    })
    return () => {
      isFocused = false
      subscription.remove()
      setStatus('paused')
    }
  }
  useFocusEffect(followPlayback)

  return status
}
