import { followTrack, type Track } from './followTrack'
import { loudnessOfRms } from './loudness'
import type { SpectrumOptions } from './spectrum'
import { watchSpeech } from './speechCapture'
import { sourceOfTrack, watchSpectrumOf } from './webAudio'

export function watchSpectrum(track: Track, options: SpectrumOptions, onSpectrum: (magnitudes: number[]) => void) {
  return watchSpectrumOf(sourceOfTrack(track.mediaStreamTrack), options, onSpectrum)
}

const VOLUME_INTERVAL_MS = 25

/** Reports the loudness of a track from 0 to 1. */
export const watchVolume = (track: Track, onVolume: (volume: number) => void) =>
  followTrack(track, () => watchVolumeOf(track.mediaStreamTrack, onVolume))

function watchVolumeOf(track: MediaStreamTrack, onVolume: (volume: number) => void) {
  const source = sourceOfTrack(track)
  const analyser = new AnalyserNode(source.context, { fftSize: 2048 })
  source.connect(analyser)
  const samples = new Float32Array(analyser.fftSize)

  const timer = setInterval(() => {
    if (source.context.state !== 'running') return // the analyser would return its last samples again
    analyser.getFloatTimeDomainData(samples)
    const sumOfSquares = samples.reduce((sum, sample) => sum + sample * sample, 0)
    onVolume(loudnessOfRms(Math.sqrt(sumOfSquares / samples.length)))
  }, VOLUME_INTERVAL_MS)

  return () => {
    clearInterval(timer)
    source.disconnect()
  }
}

/** Reports the samples of a track as base64 chunks. `bytesFromBase64` can decode several joined chunks. */
export async function watchAudio(track: Track, onChunk: (data: string) => void) {
  return watchSpeech(track.mediaStreamTrack, ({ data }) => onChunk(data))
}
