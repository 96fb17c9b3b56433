/*
 * Turns each spectrum of the voice track into four numbers and writes them to Reanimated shared
 * values, so an animation can follow the voice without a React render per measurement.
 */
import type { RemoteAudioTrack } from 'livekit-client'
import { useEffect } from 'react'
import { type SharedValue, useSharedValue } from 'react-native-reanimated'
import { VOICE_SPECTRUM } from '@/platform/sound/spectrum'
import { watchSpectrum } from '@/platform/sound/trackProcessors'
import { computeVisualizerMagnitudes } from './visualizerMagnitudes'

export type BrimoMagnitudes = readonly [
  SharedValue<number>,
  SharedValue<number>,
  SharedValue<number>,
  SharedValue<number>,
]

/** Returns the tutor's voice in four frequency bands, updated every 80 ms. All are 0 without a voice track. */
export function useBrimoMagnitudes(track: RemoteAudioTrack | undefined): BrimoMagnitudes {
  const low = useSharedValue(0)
  const lowMiddle = useSharedValue(0)
  const highMiddle = useSharedValue(0)
  const high = useSharedValue(0)

  useEffect(() => {
    if (!track) return
    const bands = [low, lowMiddle, highMiddle, high]
    const stop = watchSpectrum(track, VOICE_SPECTRUM, (spectrum) => {
      const magnitudes = computeVisualizerMagnitudes(spectrum, VOICE_SPECTRUM.bands, VOICE_SPECTRUM.maxFrequency)
      magnitudes.forEach((magnitude, band) => {
        // An empty spectrum gives no magnitudes, so the bands then keep their previous values.
        bands[band]?.set(magnitude)
      })
    })
    return () => {
      // Measuring stops before the reset; without the zeros, the bands would keep the last
      // loudness of a track that is gone.
      stop()
      for (const band of bands) band.set(0)
    }
  }, [track, low, lowMiddle, highMiddle, high])

  return [low, lowMiddle, highMiddle, high]
}
