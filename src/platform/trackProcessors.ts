import { NativeEventEmitter, NativeModules, Platform } from 'react-native'
import { bytesFromBase64 } from './base64'
import { followTrack, type Track } from './followTrack'
import { loudnessOf, loudnessOfPower } from './loudness'
import type { SpectrumOptions } from './spectrum'

/** The voice-room client's own processors, which it exposes only through hooks and a recorder. */
const processors = NativeModules.LivekitReactNativeModule
let emitter: NativeEventEmitter | undefined

/** The native analyser gives each part of the voice at most 1; together they shall reach what the browser's do. */
const FULL_VOICE = 110

export function watchSpectrum(track: Track, options: SpectrumOptions, onSpectrum: (magnitudes: number[]) => void) {
  const place = placeOf(track)
  const processor = processors.createMultibandVolumeProcessor(options, ...place)
  const subscription = listen('LK_MULTIBAND_PROCESSED', processor, (event) => {
    if (event.magnitudes) onSpectrum(event.magnitudes.map((magnitude) => magnitude * FULL_VOICE))
  })
  return () => {
    subscription.remove()
    processors.deleteMultibandVolumeProcessor(processor, ...place)
  }
}

/** Reports the loudness of a track from 0 to 1. */
export const watchVolume = (track: Track, onVolume: (volume: number) => void) =>
  followTrack(track, () => watchVolumeOf(track, onVolume))

function watchVolumeOf(track: Track, onVolume: (volume: number) => void) {
  const place = placeOf(track)
  if (Platform.OS === 'android') {
    // The library's own measure takes the two bytes of each number for each other there.
    const sink = processors.createAudioSinkListener(...place)
    const subscription = listen('LK_AUDIO_DATA', sink, ({ data }) => {
      if (data) onVolume(loudnessOf(new Int16Array(bytesFromBase64(data).buffer)))
    })
    return () => {
      subscription.remove()
      processors.deleteAudioSinkListener(sink, ...place)
    }
  }
  const processor = processors.createVolumeProcessor(...place)
  const subscription = listen('LK_VOLUME_PROCESSED', processor, ({ volume }) => {
    if (typeof volume === 'number') onVolume(loudnessOfPower(volume))
  })
  return () => {
    subscription.remove()
    processors.deleteVolumeProcessor(processor, ...place)
  }
}

/** Hands out what a track carries, as base64 chunks that may be joined. */
export async function watchAudio(track: Track, onChunk: (data: string) => void) {
  const place = placeOf(track)
  const sink = processors.createAudioSinkListener(...place)
  const subscription = listen('LK_AUDIO_DATA', sink, ({ data }) => {
    if (data) onChunk(data)
  })
  return () => {
    subscription.remove()
    processors.deleteAudioSinkListener(sink, ...place)
  }
}

function placeOf(track: Track): [peerConnection: number, id: string] {
  const media = track.mediaStreamTrack as MediaStreamTrack & { _peerConnectionId?: number }
  return [media._peerConnectionId ?? -1, media.id]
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
