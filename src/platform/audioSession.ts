import { type EventEmitter, requireOptionalNativeModule } from 'expo'
import { setAudioModeAsync, setIsAudioActiveAsync } from 'expo-audio'
import { audioEvents } from './audioEvents'

type Interruption = { type: 'began' | 'ended'; shouldResume: boolean }
type Interruptions = EventEmitter<{ onAudioInterruption: (event: Interruption) => void }> & {
  start: () => void
  stop: () => void
}

/** Our own part of the native build: `modules/audio-interruptions`. */
const interruptions = requireOptionalNativeModule<Interruptions>('AudioInterruptions')
interruptions?.addListener('onAudioInterruption', (event) => audioEvents.emit('onAudioInterruption', event))

/** Who uses the device's sound: nobody in particular, the voice room, or the recorder. */
export type AudioMode = 'idle' | 'livekit' | 'recording'

export async function enterAudioMode(mode: AudioMode) {
  // The voice room sets its own session up; the app's must not take it away.
  if (mode === 'livekit') return interruptions?.start()
  interruptions?.stop()
  await setAudioModeAsync({ playsInSilentMode: true, allowsRecording: mode === 'recording' })
}

export const deactivateForBackground = () => setActive(false)
export const reactivateFromBackground = () => setActive(true)

/** The system may refuse, as during a call. */
function setActive(active: boolean) {
  setIsAudioActiveAsync(active).catch((error) => console.warn('[audio] Failed to change the session', error))
}
