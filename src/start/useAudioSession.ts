import { useEffect } from 'react'
import { AppState } from 'react-native'
import { captureError } from '@/core/report'
import { initializePlayer } from '@/platform/audioPlayer'
import { deactivateForBackground, enterAudioMode, reactivateFromBackground } from '@/platform/audioSession'

/** Starts the audio player. Lets other apps use the audio output while this app is in the background. */
export function useAudioSession() {
  useEffect(() => {
    void startAudio()
    let last = AppState.currentState
    const subscription = AppState.addEventListener('change', (state) => {
      const previous = last
      last = state
      if (state === 'background' && previous === 'active') deactivateForBackground()
      if (state === 'active' && previous !== 'active') reactivateFromBackground()
    })
    return () => subscription.remove()
  }, [])
}

async function startAudio() {
  try {
    await enterAudioMode('idle')
    await initializePlayer()
  } catch (error) {
    captureError('[RootLayout] Audio initialization failed', error)
  }
}
