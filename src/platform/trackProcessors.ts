import { NativeEventEmitter, NativeModules, Platform } from 'react-native'
import { bytesFromBase64 } from './base64'
import { followTrack, type Track } from './followTrack'
import { loudnessOf, loudnessOfRms, type VolumeListener } from './loudness'
import { type SpectrumOptions, spectrumOf } from './spectrum'

/** LiveKit's native audio processors, which the library offers only through hooks and a recorder. */
const processors = NativeModules.LivekitReactNativeModule
let emitter: NativeEventEmitter | undefined

/** iOS reports at most 1 for each band. Multiplied by this, loud speech has the same values as in browsers. */
const IOS_MAGNITUDE_FACTOR = 110

/** Android and iOS deliver the samples in chunks of 10 ms. */
const CHUNKS_PER_SECOND = 100

/** Time between two volumes, in ms. The same as on iOS. */
const VOLUME_INTERVAL_MS = 40

// Android's own processors misread the samples: the volume swaps the two bytes of each, and the spectrum adds 7 bytes
// to each chunk. So silence measures as loud speech. There, the app computes both from the samples.
const isAndroid = Platform.OS === 'android'

export function watchSpectrum(track: Track, options: SpectrumOptions, onSpectrum: (magnitudes: number[]) => void) {
  if (isAndroid) {
    return watchSampleChunks(track, options.updateInterval, (samples) => {
      const amplitudes = Array.from(samples, (sample) => sample / 32768)
      onSpectrum(spectrumOf(amplitudes, samples.length * CHUNKS_PER_SECOND))
    })
  }
  const ids = idsOf(track.mediaStreamTrack)
  const processor = processors.createMultibandVolumeProcessor(options, ...ids)
  const subscription = listen('LK_MULTIBAND_PROCESSED', processor, (event) => {
    if (event.magnitudes) onSpectrum(event.magnitudes.map((magnitude) => magnitude * IOS_MAGNITUDE_FACTOR))
  })
  return () => {
    subscription.remove()
    processors.deleteMultibandVolumeProcessor(processor, ...ids)
  }
}

/** Reports the loudness of a track from 0 to 1, and when it was measured. */
export const watchVolume = (track: Track, onVolume: VolumeListener) =>
  followTrack(track, () => watchVolumeOf(track, onVolume))

function watchVolumeOf(track: Track, onVolume: VolumeListener) {
  const report = (volume: number) => onVolume(volume, Date.now())
  if (isAndroid) return watchSampleChunks(track, VOLUME_INTERVAL_MS, (samples) => report(loudnessOf(samples)))
  const ids = idsOf(track.mediaStreamTrack)
  const processor = processors.createVolumeProcessor(...ids)
  const subscription = listen('LK_VOLUME_PROCESSED', processor, ({ volume }) => {
    if (typeof volume === 'number') report(loudnessOfRms(volume))
  })
  return () => {
    subscription.remove()
    processors.deleteVolumeProcessor(processor, ...ids)
  }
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
  const subscription = listen('LK_AUDIO_DATA', processor, ({ data }) => {
    if (data) for (const listener of listeners) listener(data)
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

type ProcessorEvent = {
  id: string
  magnitudes?: number[]
  volume?: number
  data?: string
}

function listen(name: string, processor: string, listener: (event: ProcessorEvent) => void) {
  emitter ??= new NativeEventEmitter(processors)
  return emitter.addListener(name, (...[event]) => {
    const processed = event as ProcessorEvent
    if (processed.id === processor) listener(processed)
  })
}
