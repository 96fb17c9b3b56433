/*
 * Keeps one `VoiceRoom` for each mounted caller, ties it to app returns, audio interruptions and
 * microphone permission changes, and disconnects it on unmount.
 */
import { useEffect, useState } from 'react'
import { useStore } from 'zustand'
import { onReturnToApp } from '@/core/onReturnToApp'
import { audioEvents } from '@/platform/audioEvents'
import { watchMicrophonePermission } from '@/platform/microphonePermission'
import { VoiceRoom } from './room/VoiceRoom'
import type { VoiceRoomClient } from './VoiceRoomClient'

/** A voice-room client that lives as long as its caller. */
export function useLiveKit(): VoiceRoomClient {
  const [voiceRoom] = useState(() => new VoiceRoom())
  const state = useStore(voiceRoom.state)

  useEffect(() => {
    const stopListening = onReturnToApp(() => voiceRoom.resumeAfterBackground())
    const interruptions = audioEvents.addListener('onAudioInterruption', voiceRoom.handleInterruption)
    const stopWatching = watchMicrophonePermission(voiceRoom.reopenMicrophone)
    return () => {
      stopListening()
      interruptions.remove()
      stopWatching()
      voiceRoom.disconnect().catch(() => {}) // nobody is left to tell
    }
  }, [voiceRoom])

  // A spread copies only own properties, so a method on the prototype of `VoiceRoom` would be
  // missing here. State comes last and wins over a room member of the same name.
  return { ...voiceRoom, ...state }
}
