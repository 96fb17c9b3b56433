import type { RemoteTrack } from 'livekit-client'

/** Loaded when the first conversation begins, or ahead of it. */
export async function loadVoiceRoomSdk() {
  const sdk = await import('livekit-client')
  sdk.setLogLevel('warn')
  return sdk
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
