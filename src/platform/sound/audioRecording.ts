import { AudioModule } from 'expo-audio'
import { base64FromBytes } from '../runtime/base64'
import { audioEvents } from './audioEvents'
import { loudnessOf } from './loudness'

const SPEECH = { sampleRate: 24000, channels: 1, encoding: 'int16' }

let stream: InstanceType<typeof AudioModule.AudioStream> | undefined

/** Records the learner, and sends each chunk with an "onAudioData" event. */
export async function startRecording() {
  if (stream) return
  const opened = new AudioModule.AudioStream(SPEECH)
  stream = opened
  opened.addListener('audioStreamBuffer', ({ data }) => {
    const volume = loudnessOf(new Int16Array(data))
    audioEvents.emit('onAudioData', { data: base64FromBytes(new Uint8Array(data)), volume })
  })
  try {
    await opened.start()
    // `stop` has no effect on a stream that is still opening. If `pauseRecording` was called in that time, stop it
    // now.
    if (stream !== opened) opened.stop()
  } catch (error) {
    if (stream === opened) stream = undefined // the next call tries again
    throw error
  }
}

export function pauseRecording() {
  stream?.stop()
  stream = undefined
}
