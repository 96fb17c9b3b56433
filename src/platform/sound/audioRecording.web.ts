import { audioEvents } from './audioEvents'
import { watchSpeech } from './speechCapture'

/** `stop` is undefined until the browser has opened the microphone. */
type Recording = { stop?: () => void }

let recording: Recording | undefined

/** Records the learner, and sends each chunk with an "onAudioData" event. */
export async function startRecording() {
  if (recording) return
  const thisRecording: Recording = {}
  recording = thisRecording
  try {
    const stream = await navigator.mediaDevices.getUserMedia({ audio: true })
    const [track] = stream.getAudioTracks()
    if (!track) throw new Error('No microphone')
    thisRecording.stop = () => track.stop()
    const stopWatching = await watchSpeech(track, (chunk) => audioEvents.emit('onAudioData', chunk))
    thisRecording.stop = () => {
      stopWatching()
      track.stop()
    }
    // If `pauseRecording` was called while the browser was opening the microphone, stop at once.
    if (recording !== thisRecording) thisRecording.stop()
  } catch (error) {
    thisRecording.stop?.()
    if (recording === thisRecording) recording = undefined
    throw error
  }
}

export function pauseRecording() {
  recording?.stop?.()
  recording = undefined
}
