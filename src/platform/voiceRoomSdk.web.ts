import type { RemoteTrack } from 'livekit-client'

/** Loaded when the first conversation begins, or ahead of it. */
export function loadVoiceRoomSdk() {
  return import('livekit-client')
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
