import type { RemoteTrack } from 'livekit-client'
import { loadOnce } from './loadOnce'

/** Also brings the whole client, which the first screen does not need. */
const loadNativePart = () => import('@livekit/react-native')

/** Loaded when the first conversation begins, or ahead of it. */
export const loadVoiceRoomSdk = loadOnce(async () => {
  const { registerGlobals } = await loadNativePart()
  registerGlobals()
  const sdk = await import('livekit-client')
  sdk.setLogLevel('warn')
  return sdk
})

/** iOS counts the starts, and gives the sound back after as many stops. */
let starts = 0

export async function startAudioSession() {
  const { AudioSession } = await loadNativePart()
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
    const { AudioSession } = await loadNativePart()
    await AudioSession.stopAudioSession()
  }
}

// A phone plays every subscribed track by itself.
export function startTrackPlayback(_track: RemoteTrack) {}
export function stopTrackPlayback(_track: RemoteTrack) {}
