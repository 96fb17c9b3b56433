import { base64FromBytes } from '../runtime/base64'
import { loadOnce } from '../runtime/loadOnce'
import { loudnessOf } from './loudness'
import { getAudioContext, sourceOfTrack } from './webAudio'

/** Half the page's sample rate: enough for speech, with half the data. */
export const speechSampleRate = () => getAudioContext().sampleRate / 2

/**
 * Collects samples in chunks of about 50 ms. 1200 samples are 2400 bytes, a multiple of three: so the base64 of a
 * chunk needs no padding, and chunks can be joined as text.
 */
const COLLECTOR = `
registerProcessor('speech-collector', class extends AudioWorkletProcessor {
  chunk = new Int16Array(1200)
  length = 0
  isRunning = true
  constructor() {
    super()
    this.port.onmessage = () => { this.isRunning = false }
  }
  process([[samples = []]]) {
    for (let i = 0; i + 1 < samples.length; i += 2) {
      const sample = (samples[i] + samples[i + 1]) / 2
      this.chunk[this.length++] = Math.max(-1, Math.min(1, sample)) * 32767
      if (this.length < this.chunk.length) continue
      this.port.postMessage(this.chunk)
      this.length = 0
    }
    return this.isRunning
  }
})`

const loadCollector = loadOnce(() =>
  getAudioContext().audioWorklet.addModule(URL.createObjectURL(new Blob([COLLECTOR], { type: 'text/javascript' }))),
)

export async function watchSpeech(track: MediaStreamTrack, onChunk: (chunk: { data: string; volume: number }) => void) {
  await loadCollector()

  const source = sourceOfTrack(track)
  const node = new AudioWorkletNode(source.context, 'speech-collector', { numberOfOutputs: 0 })
  node.port.onmessage = ({ data: samples }: MessageEvent<Int16Array>) => {
    onChunk({ data: base64FromBytes(new Uint8Array(samples.buffer)), volume: loudnessOf(samples) })
  }
  source.connect(node)

  return () => {
    node.port.onmessage = null
    node.port.postMessage('stop')
    source.disconnect()
  }
}
