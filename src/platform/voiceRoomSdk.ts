import { AudioSession, registerGlobals } from '@livekit/react-native'
import type { RemoteTrack } from 'livekit-client'
import { loadOnce } from './loadOnce'

/** Loaded when the first conversation begins, or ahead of it. */
export const loadVoiceRoomSdk = loadOnce(async () => {
  registerGlobals()
  const sdk = await import('livekit-client')
  sdk.setLogLevel('warn')
  return sdk
})

/** iOS counts the starts, and gives the sound back after as many stops. */
let starts = 0

export async function startAudioSession() {
  await AudioSession.configureAudio({
    android: {
      preferredOutputList: ['bluetooth', 'headset', 'speaker'],
      audioTypeOptions: {
        manageAudioFocus: false,
        audioMode: 'normal',
        audioStreamType: 'music',
        audioAttributesUsageType: 'media',
        audioAttributesContentType: 'speech',
      },
    },
  })
  await AudioSession.startAudioSession()
  starts++
}

export async function stopAudioSession() {
  while (starts > 0) {
    starts--
    await AudioSession.stopAudioSession()
  }
}

// A phone plays every subscribed track by itself.
export function startTrackPlayback(_track: RemoteTrack) {}
export function stopTrackPlayback(_track: RemoteTrack) {}
