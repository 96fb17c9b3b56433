import { setAudioModeAsync, setIsAudioActiveAsync } from 'expo-audio'

/** Who uses the device's sound: nobody in particular, the voice room, or the recorder. */
export type AudioMode = 'idle' | 'livekit' | 'recording'

export async function enterAudioMode(mode: AudioMode) {
  // The voice room sets its own session up; the app's must not take it away.
  if (mode === 'livekit') return
  await setAudioModeAsync({ playsInSilentMode: true, allowsRecording: mode === 'recording' })
}

export function deactivateForBackground() {
  void setIsAudioActiveAsync(false)
}

export function reactivateFromBackground() {
  void setIsAudioActiveAsync(true)
}
