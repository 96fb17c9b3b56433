import { type EventEmitter, requireOptionalNativeModule } from 'expo'
import { type AudioPlayer, createAudioPlayer, setAudioModeAsync, setIsAudioActiveAsync } from 'expo-audio'
import { Platform } from 'react-native'
import { audioEvents } from './audioEvents'

type Interruption = { type: 'began' | 'ended'; shouldResume: boolean }
type InterruptionModule = EventEmitter<{ onAudioInterruption: (event: Interruption) => void }> & {
  start: () => void
  stop: () => void
}

/** The app's own native module, in `modules/audio-interruptions`. */
const interruptionModule = requireOptionalNativeModule<InterruptionModule>('AudioInterruptions')
interruptionModule?.addListener('onAudioInterruption', (event) => audioEvents.emit('onAudioInterruption', event))

/** What uses the device's sound: "livekit" is a talk, "recording" the recorder, and "idle" neither of them. */
export type AudioMode = 'idle' | 'livekit' | 'recording'

let mode: AudioMode = 'idle'

/** A player that plays nothing, but keeps the audio session active. Only on iOS. */
let sessionKeeper: AudioPlayer | undefined

/**
 * Only iOS ends the session of a talk when a call or another app uses the sound. On Android, starting the session again
 * is unnecessary, and could stop the music of another app.
 */
export const INTERRUPTIONS_END_SESSION = Platform.OS === 'ios'

export async function enterAudioMode(next: AudioMode) {
  const wasRecording = mode === 'recording'
  mode = next
  // On Android, `interruptionModule.start` stops the sound of other apps for good, which a short recording does not
  // justify.
  const followsInterruptions = mode === 'livekit' || (mode === 'recording' && Platform.OS === 'ios')
  if (followsInterruptions) interruptionModule?.start()
  else interruptionModule?.stop()
  // LiveKit sets up its own audio session, which must not be changed here.
  if (mode === 'livekit') {
    if (Platform.OS === 'ios') keepSessionActive()
    return
  }
  await setAudioModeAsync({
    playsInSilentMode: true,
    allowsRecording: mode === 'recording',
    // Without this, each clip would interrupt the sound of a talk on Android.
    interruptionMode: 'mixWithOthers',
  })
  const isRecordingOver = wasRecording && mode === 'idle'
  if (isRecordingOver && sessionKeeper) endSession(sessionKeeper)
  else await setActive(true)
}

/** Releases the audio session, except during a talk: LiveKit handles interruptions of its session itself. */
export function deactivateForBackground() {
  if (mode !== 'livekit') void setActive(false)
}

export function reactivateFromBackground() {
  void setActive(true)
}

/** Only logs errors, because the system may refuse the change, for example during a call. */
async function setActive(active: boolean) {
  try {
    await setIsAudioActiveAsync(active)
    if (active && Platform.OS === 'ios') keepSessionActive()
  } catch (error) {
    console.warn('[audio] Failed to change the session', error)
  }
}

/**
 * iOS has one audio session for the whole app. After each clip, expo-audio ends that session, even during a talk,
 * unless a player has `keepAudioSessionActive`, as `sessionKeeper` does.
 */
function keepSessionActive() {
  sessionKeeper ??= createAudioPlayer(null, { keepAudioSessionActive: true })
  sessionKeeper.play()
}

/**
 * Ends the session as soon as no clip is playing. A recording interrupts the music of other apps on iOS, and they
 * continue only after the end of the session. The next clip starts another one.
 */
function endSession(player: AudioPlayer) {
  player.remove()
  player.release()
  sessionKeeper = undefined
}
