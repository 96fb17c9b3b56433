import { NativeEventEmitter, NativeModules } from 'react-native'
import { bytesFromBase64 } from '../runtime/base64'
import { followTrack, type Track } from './followTrack'
import { loudnessOf, type VolumeListener } from './loudness'
import { type SpectrumOptions, spectrumOf } from './spectrum'

// LiveKit's native module also measures volumes and spectrums itself. But on Android, it misreads the samples, so that
// silence measures as loud speech, and on iOS, its spectrum has another scale. So the app computes both from the samples.
const processors = NativeModules.LivekitReactNativeModule
let emitter: NativeEventEmitter | undefined

/** Phones deliver the samples in chunks of 10 ms. */
const CHUNKS_PER_SECOND = 100

/** Time between two volumes, in ms. */
const VOLUME_INTERVAL_MS = 40

export function watchSpectrum(track: Track, options: SpectrumOptions, onSpectrum: (magnitudes: number[]) => void) {
  return watchSampleChunks(track, options.updateInterval, (samples) => {
    const amplitudes = Array.from(samples, (sample) => sample / 32768)
    onSpectrum(spectrumOf(amplitudes, samples.length * CHUNKS_PER_SECOND))
  })
}

/** Reports the loudness of a track from 0 to 1, and when it was measured. */
export function watchVolume(track: Track, onVolume: VolumeListener) {
  return followTrack(track, () =>
    watchSampleChunks(track, VOLUME_INTERVAL_MS, (samples) => onVolume(loudnessOf(samples), Date.now())),
  )
}

/** Reports the samples of one chunk per `intervalMs`. */
function watchSampleChunks(track: Track, intervalMs: number, onSamples: (samples: Int16Array) => void) {
  const chunksPerInterval = Math.round((intervalMs * CHUNKS_PER_SECOND) / 1000)
  let chunks = 0
  return watchChunks(track, (data) => {
    if (chunks++ % chunksPerInterval === 0) onSamples(new Int16Array(bytesFromBase64(data).buffer))
  })
}

let lastSpeechChunk = ''

/** Samples per second in the chunks of `watchAudio`. Bluetooth headphones deliver fewer than the phone's microphone. */
export const getSpeechSampleRate = () => (bytesFromBase64(lastSpeechChunk).length / 2) * CHUNKS_PER_SECOND

/** Reports the samples of a track as base64 chunks. `bytesFromBase64` can decode several joined chunks. */
export async function watchAudio(track: Track, onChunk: (data: string) => void) {
  return watchChunks(track, (data) => {
    lastSpeechChunk = data
    onChunk(data)
  })
}

type Sink = { listeners: Set<(data: string) => void>; close: () => void }

/** The open sinks. All listeners of a track share one, because it sends 100 events a second. */
const sinks = new Map<MediaStreamTrack, Sink>()

function watchChunks({ mediaStreamTrack }: Track, onChunk: (data: string) => void) {
  const sink = sinks.get(mediaStreamTrack) ?? openSink(mediaStreamTrack)
  sinks.set(mediaStreamTrack, sink)
  sink.listeners.add(onChunk)
  return () => {
    sink.listeners.delete(onChunk)
    if (sink.listeners.size > 0) return
    sinks.delete(mediaStreamTrack)
    sink.close()
  }
}

function openSink(track: MediaStreamTrack): Sink {
  const ids = idsOf(track)
  const listeners: Sink['listeners'] = new Set()
  const processor = processors.createAudioSinkListener(...ids)
  emitter ??= new NativeEventEmitter(processors)
  const subscription = emitter.addListener('LK_AUDIO_DATA', (...[event]) => {
    const { id, data } = event as { id: string; data: string }
    if (id === processor) for (const listener of listeners) listener(data)
  })
  return {
    listeners,
    close() {
      subscription.remove()
      processors.deleteAudioSinkListener(processor, ...ids)
    },
  }
}

function idsOf(track: MediaStreamTrack & { _peerConnectionId?: number }): [peerConnection: number, id: string] {
  return [track._peerConnectionId ?? -1, track.id]
}
