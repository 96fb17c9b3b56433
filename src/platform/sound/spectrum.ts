export type SpectrumOptions = {
  bands: number
  minFrequency: number
  maxFrequency: number
  /** In ms. */
  updateInterval: number
}

/** The options with which a voice is drawn. */
export const VOICE_SPECTRUM: SpectrumOptions = { bands: 170, minFrequency: 0, maxFrequency: 8000, updateInterval: 80 }

/**
 * Converts an amplitude to the value that is drawn. High tones of a voice are weaker, so they are amplified more. For
 * loud speech, the values of each part that the app draws add up to about 220.
 */
export function magnitudeOf(amplitude: number, frequency: number) {
  return 5000 * (1 + frequency / 1500) * amplitude
}

/** Returns the strength of each frequency band in a short piece of sound. Browsers do this with an `AnalyserNode`. */
export function spectrumOf(samples: readonly number[], sampleRate: number) {
  const { bands, maxFrequency } = VOICE_SPECTRUM
  // Two samples per period are enough for the highest tone. Fewer samples take less time.
  const groupSize = Math.max(1, Math.floor(sampleRate / (2 * maxFrequency)))
  const averages = averagesOf(samples, groupSize)
  // A Hann window fades both ends. Otherwise, their sudden cut would sound like tones of all frequencies.
  const windowed = averages.map((sample, at) => sample * (0.5 - 0.5 * Math.cos((2 * Math.PI * at) / averages.length)))
  return Array.from({ length: bands }, (_, band) => {
    const frequency = (band * maxFrequency) / bands
    return magnitudeOf(amplitudeAt((frequency * groupSize) / sampleRate, windowed), frequency)
  })
}

function averagesOf(samples: readonly number[], groupSize: number) {
  return Array.from({ length: Math.floor(samples.length / groupSize) }, (_, group) => {
    let sum = 0
    for (let at = group * groupSize; at < (group + 1) * groupSize; at++) sum += samples[at]!
    return sum / groupSize
  })
}

/** Returns the amplitude of one frequency with the Goertzel algorithm, which needs one multiplication per sample. */
function amplitudeAt(turnsPerSample: number, samples: readonly number[]) {
  const factor = 2 * Math.cos(2 * Math.PI * turnsPerSample)
  let last = 0
  let beforeLast = 0
  for (const sample of samples) {
    const next = sample + factor * last - beforeLast
    beforeLast = last
    last = next
  }
  const power = last ** 2 + beforeLast ** 2 - factor * last * beforeLast
  return Math.sqrt(Math.max(0, power)) / samples.length
}
