import { AppState } from 'react-native'
import { magnitudeOf, type SpectrumOptions } from './spectrum'

let context: AudioContext | undefined

/**
 * Returns the page's only audio context. Browsers keep it silent until the learner has touched the page. Safari also
 * interrupts it, for example when the phone is locked.
 */
export function getAudioContext() {
  context ??= createContext()
  if (context.state !== 'running') context.resume().catch(() => {})
  return context
}

/** The context also resumes when the learner returns to the page. A talk would otherwise stop measuring voices. */
function createContext() {
  const newContext = new AudioContext()
  AppState.addEventListener('change', (state) => {
    if (state === 'active') getAudioContext()
  })
  return newContext
}

export function sourceOfTrack(track: MediaStreamTrack) {
  return getAudioContext().createMediaStreamSource(new MediaStream([track]))
}

/** Calls `onSpectrum` in each `updateInterval`. Returns a function that stops this. */
export function watchSpectrumOf(
  source: AudioNode,
  { bands, minFrequency, maxFrequency, updateInterval }: SpectrumOptions,
  onSpectrum: (magnitudes: number[]) => void,
) {
  const { sampleRate } = source.context
  const analyser = new AnalyserNode(source.context, { fftSize: 1024, smoothingTimeConstant: 0.3 })
  source.connect(analyser)
  const decibels = new Float32Array(analyser.frequencyBinCount)
  const binWidth = sampleRate / analyser.fftSize
  const bandWidth = (maxFrequency - minFrequency) / bands

  const timer = setInterval(() => {
    analyser.getFloatFrequencyData(decibels)
    onSpectrum(
      Array.from({ length: bands }, (_, band) => {
        const frequency = minFrequency + band * bandWidth
        const level = decibels[Math.round(frequency / binWidth)] ?? -Infinity
        return magnitudeOf(10 ** (level / 20), frequency)
      }),
    )
  }, updateInterval)

  return () => {
    clearInterval(timer)
    source.disconnect(analyser)
  }
}
