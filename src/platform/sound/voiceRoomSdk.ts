import type { RemoteTrack } from 'livekit-client'
import { loadOnce } from '../runtime/loadOnce'

/** This also loads LiveKit's whole client, which the first screen does not need. */
const loadNativePart = () => import('@livekit/react-native')

/** Loads LiveKit. Called in advance when the app is idle, and when a talk starts. */
export const loadVoiceRoomSdk = loadOnce(async () => {
  const { registerGlobals } = await loadNativePart()
  registerGlobals()
  const sdk = await import('livekit-client')
  sdk.setLogLevel('warn')
  return sdk
})

/** How often the session was started. iOS ends it only after as many stops. */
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

// Phones play every subscribed track automatically.
export function startTrackPlayback(_track: RemoteTrack) {}
export function stopTrackPlayback(_track: RemoteTrack) {}
