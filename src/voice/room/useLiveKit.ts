/*
 * Ties a voice room to the lifetime of a React component: the hook creates the room, renders again
 * when its state changes, and passes on returns to the app, audio interruptions and microphone
 * permission changes until unmount.
 */
import { useEffect, useState } from 'react'
import { useStore } from 'zustand'
import { onReturnToApp } from '@/core/onReturnToApp'
import { audioEvents } from '@/platform/sound/audioEvents'
import { watchMicrophonePermission } from '@/platform/sound/microphonePermission'
import { VoiceRoom } from './VoiceRoom'
import type { VoiceRoomClient } from './VoiceRoomClient'

/**
 * Creates a client for voice rooms. It leaves its room when the component unmounts. With `recordsLearner`,
 * `getUserAudioBase64` returns the learner's speech.
 */
export function useLiveKit({ recordsLearner = false } = {}): VoiceRoomClient {
  const [voiceRoom] = useState(() => new VoiceRoom({ recordsLearner }))
  const state = useStore(voiceRoom.state)

  useEffect(() => {
    const stopListening = onReturnToApp(() => voiceRoom.resumeAfterBackground())
    const interruptions = audioEvents.addListener('onAudioInterruption', voiceRoom.handleInterruption)
    const stopWatching = watchMicrophonePermission(voiceRoom.reopenMicrophone)
    return () => {
      stopListening()
      interruptions.remove()
      stopWatching()
      void voiceRoom.disconnect()
    }
  }, [voiceRoom])

  // Spreading copies only own properties, so each operation has to be an instance field of the
  // room; a prototype method would be lost.
  return { ...voiceRoom, ...state }
}
