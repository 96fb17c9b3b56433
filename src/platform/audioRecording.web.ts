import { audioEvents } from './audioEvents'
import { watchSpeech } from './speechCapture'

/** `stop` is undefined until the browser has opened the microphone. */
type Recording = { stop?: () => void }

let recording: Recording | undefined

/** Records the learner, and sends each chunk with an "onAudioData" event. */
export async function startRecording() {
  if (recording) return
  const started: Recording = {}
  recording = started
  try {
    const stream = await navigator.mediaDevices.getUserMedia({ audio: true })
    const [track] = stream.getAudioTracks()
    if (!track) throw new Error('No microphone')
    started.stop = () => track.stop()
    const stopWatching = await watchSpeech(track, (chunk) => audioEvents.emit('onAudioData', chunk))
    started.stop = () => {
      stopWatching()
      track.stop()
    }
    // `pauseRecording` was called while the browser was opening the microphone.
    if (recording !== started) started.stop()
  } catch (error) {
    started.stop?.()
    if (recording === started) recording = undefined
    throw error
  }
}

export function pauseRecording() {
  recording?.stop?.()
  recording = undefined
}
