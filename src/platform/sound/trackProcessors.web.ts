import { followTrack, type Track } from './followTrack'
import { loudnessOfRms, type VolumeListener } from './loudness'
import type { SpectrumOptions } from './spectrum'
import { watchSpeech } from './speechCapture'
import { sourceOfTrack, watchSpectrumOf } from './webAudio'

export function watchSpectrum(track: Track, options: SpectrumOptions, onSpectrum: (magnitudes: number[]) => void) {
  return watchSpectrumOf(sourceOfTrack(track.mediaStreamTrack), options, onSpectrum)
}

const VOLUME_INTERVAL_MS = 25
/** Number of samples of which one volume is computed: 21 ms at 48 kHz. */
const CHUNK_SAMPLES = 1024
/** Number of samples that the analyser keeps: 0.7 s at 48 kHz. */
const KEPT_SAMPLES = 32 * CHUNK_SAMPLES

/** Reports the loudness of a track from 0 to 1, and when it was measured. */
export const watchVolume = (track: Track, onVolume: VolumeListener) =>
  followTrack(track, () => watchVolumeOf(track.mediaStreamTrack, onVolume))

function watchVolumeOf(track: MediaStreamTrack, onVolume: VolumeListener) {
  const source = sourceOfTrack(track)
  const { context } = source
  const chunkSeconds = CHUNK_SAMPLES / context.sampleRate
  const analyser = new AnalyserNode(context, { fftSize: KEPT_SAMPLES })
  source.connect(analyser)
  const samples = new Float32Array(KEPT_SAMPLES)
  let measuredAt = context.currentTime

  // The timer can be late: the device may be busy, or the page in the background. So measure all new sound, not only
  // the latest, or the app would miss a short word, or the gaps between words.
  const timer = setInterval(() => {
    const newSeconds = context.currentTime - measuredAt // 0 while the context is suspended
    const newChunks = Math.min(Math.floor(newSeconds / chunkSeconds), KEPT_SAMPLES / CHUNK_SAMPLES)
    if (newChunks === 0) return
    measuredAt = context.currentTime
    analyser.getFloatTimeDomainData(samples)
    for (let age = newChunks - 1; age >= 0; age--) {
      const end = KEPT_SAMPLES - age * CHUNK_SAMPLES
      const volume = volumeOf(samples.subarray(end - CHUNK_SAMPLES, end))
      onVolume(volume, Date.now() - age * chunkSeconds * 1000)
    }
  }, VOLUME_INTERVAL_MS)

  return () => {
    clearInterval(timer)
    source.disconnect()
  }
}

function volumeOf(samples: Float32Array) {
  const sumOfSquares = samples.reduce((sum, sample) => sum + sample * sample, 0)
  return loudnessOfRms(Math.sqrt(sumOfSquares / samples.length))
}

/** Reports the samples of a track as base64 chunks. `bytesFromBase64` can decode several joined chunks. */
export async function watchAudio(track: Track, onChunk: (data: string) => void) {
  return watchSpeech(track.mediaStreamTrack, ({ data }) => onChunk(data))
}
