import { useEffect, useState } from 'react'
import { AppState } from 'react-native'
import { useStore } from 'zustand'
import { audioEvents } from '@/platform/audioEvents'
import { VoiceRoom } from './room/VoiceRoom'
import type { VoiceRoomClient } from './VoiceRoomClient'

/** A voice-room client that lives as long as its caller. */
export function useLiveKit(): VoiceRoomClient {
  const [voiceRoom] = useState(() => new VoiceRoom())
  const state = useStore(voiceRoom.state)

  useEffect(() => {
    const appState = AppState.addEventListener('change', (next) => {
      if (next === 'active') voiceRoom.resumeAfterBackground()
    })
    const interruptions = audioEvents.addListener('onAudioInterruption', voiceRoom.handleInterruption)
    return () => {
      appState.remove()
      interruptions.remove()
      voiceRoom.disconnect().catch(() => {}) // nobody is left to tell
    }
  }, [voiceRoom])

  return { ...voiceRoom, ...state }
}
