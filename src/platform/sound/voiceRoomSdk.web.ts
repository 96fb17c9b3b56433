import type { RemoteTrack } from 'livekit-client'
import { loadOnce } from '../runtime/loadOnce'

/** Loads LiveKit. Called in advance when the app is idle, and when a talk starts. */
export const loadVoiceRoomSdk = loadOnce(async () => {
  const sdk = await import('livekit-client')
  sdk.setLogLevel('warn')
  warmUp()
  return sdk
})

/** Opens and closes a connection in advance. A page needs 0.1 s longer for the first one than for later ones. */
function warmUp() {
  const connection = new RTCPeerConnection()
  connection.addTransceiver('audio')
  connection.createDataChannel('')
  connection.close()
}

// Browsers manage the sound of the page themselves.
export async function startAudioSession() {}
export async function stopAudioSession() {}

/** Browsers play a remote track only through an audio element, which `attach` creates. */
export function startTrackPlayback(track: RemoteTrack) {
  track.attach()
}

export function stopTrackPlayback(track: RemoteTrack) {
  track.detach()
}
