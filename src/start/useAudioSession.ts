import { useEffect } from 'react'
import { AppState } from 'react-native'
import { captureError } from '@/core/report'
import { initializePlayer } from '@/platform/sound/audioPlayer'
import { deactivateForBackground, enterAudioMode, reactivateFromBackground } from '@/platform/sound/audioSession'

/** Starts the audio player. Lets other apps use the audio output while this app is in the background. */
export function useAudioSession() {
  useEffect(() => {
    void startAudio()
    const subscription = AppState.addEventListener('change', (state) => {
      if (state === 'background') deactivateForBackground()
      if (state === 'active') reactivateFromBackground()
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
