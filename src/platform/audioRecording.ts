/*
 * Holds one microphone stream from start to pause and passes its buffers on as events.
 */
import { AudioModule } from 'expo-audio'
import { audioEvents } from './audioEvents'
import { base64FromBytes } from './base64'

const SPEECH = { sampleRate: 24000, channels: 1, encoding: 'int16' }

let stream: InstanceType<typeof AudioModule.AudioStream> | undefined

/** Records the learner in chunks, each one an "onAudioData" event. */
export async function startRecording() {
  // `stream` is set before the start is awaited, so a second call meanwhile opens no second
  // microphone.
  if (stream) return
  stream = new AudioModule.AudioStream(SPEECH)
  stream.addListener('audioStreamBuffer', ({ data }) => {
    const samples = new Int16Array(data)
    const power = samples.reduce((sum, sample) => sum + (sample / 32767) ** 2, 0) / samples.length
    // The root mean square times 5: 0.1 gives 0.5, and 0.2 or more gives 1.
    const volume = Math.min(1, Math.sqrt(power) * 5)
    audioEvents.emit('onAudioData', { data: base64FromBytes(new Uint8Array(data)), volume })
  })
  await stream.start()
}

export function pauseRecording() {
  stream?.stop()
  stream = undefined
}
