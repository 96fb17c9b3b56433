/*
 * Combines LiveKit's real exports with a fake room and microphone; the audio session and playback
 * functions do nothing.
 */
import * as client from 'livekit-client'
import { FakeMicrophone, FakeRoom } from './FakeRoom'

/** Replaces `@/platform/sound/voiceRoomSdk`. */
export async function loadVoiceRoomSdk() {
  // `Room` comes after the spread, so that it replaces the real class.
  return { ...client, Room: FakeRoom, createLocalAudioTrack: async () => new FakeMicrophone() }
}
export async function startAudioSession() {}
export async function stopAudioSession() {}
export function startTrackPlayback() {}
export function stopTrackPlayback() {}
