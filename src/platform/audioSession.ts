import { type EventEmitter, requireOptionalNativeModule } from 'expo'
import { type AudioPlayer, createAudioPlayer, setAudioModeAsync, setIsAudioActiveAsync } from 'expo-audio'
import { Platform } from 'react-native'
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

let mode: AudioMode = 'idle'

export async function enterAudioMode(next: AudioMode) {
  mode = next
  // Android would take the sound from other apps for good, which a short recording is not worth.
  const followsInterruptions = mode === 'livekit' || (mode === 'recording' && Platform.OS === 'ios')
  if (followsInterruptions) interruptions?.start()
  else interruptions?.stop()
  // The voice room sets its own session up; the app's must not take it away.
  if (mode === 'livekit') {
    if (Platform.OS === 'ios') keepSession()
    return
  }
  await setAudioModeAsync({
    playsInSilentMode: true,
    allowsRecording: mode === 'recording',
    // Otherwise Android takes the sound from the voice room for each clip.
    interruptionMode: 'mixWithOthers',
  })
  await setActive(true)
}

/** A voice room keeps its session: it knows best what the system has taken from it, and when that is back. */
export function deactivateForBackground() {
  if (mode !== 'livekit') void setActive(false)
}

export function reactivateFromBackground() {
  void setActive(true)
}

/** The system may refuse, as during a call. */
async function setActive(active: boolean) {
  try {
    await setIsAudioActiveAsync(active)
    if (active && Platform.OS === 'ios') keepSession()
  } catch (error) {
    console.warn('[audio] Failed to change the session', error)
  }
}

let keeper: AudioPlayer | undefined

/**
 * iOS has one session for the whole app, and the player's library ends it after each clip, also under a voice room,
 * unless a player asks for it. This one does so from its first `play` on, and plays nothing.
 */
function keepSession() {
  keeper ??= createAudioPlayer(null, { keepAudioSessionActive: true })
  keeper.play()
}
