import type { RemoteTrack } from 'livekit-client'
import { loadOnce } from './loadOnce'

/** Loaded when the first conversation begins, or ahead of it. */
export const loadVoiceRoomSdk = loadOnce(async () => {
  const sdk = await import('livekit-client')
  sdk.setLogLevel('warn')
  warmUp()
  return sdk
})

/** The first connection of a page takes 0.1 s longer than all after it: the learner need not wait for that. */
function warmUp() {
  const connection = new RTCPeerConnection()
  connection.addTransceiver('audio')
  connection.createDataChannel('')
  connection.close()
}

// The browser mixes the room's sound by itself.
export async function startAudioSession() {}
export async function stopAudioSession() {}

/** A browser plays a remote track only through an element. */
export function startTrackPlayback(track: RemoteTrack) {
  track.attach()
}

export function stopTrackPlayback(track: RemoteTrack) {
  track.detach()
}
