export type SpectrumOptions = {
  bands: number
  minFrequency: number
  maxFrequency: number
  /** Milliseconds. */
  updateInterval: number
}

/** What the drawings of a voice need. */
export const VOICE_SPECTRUM: SpectrumOptions = { bands: 170, minFrequency: 0, maxFrequency: 8000, updateInterval: 80 }

/**
 * A voice is weaker the higher its tones. Lifted like this, loud speech sums to about 220 in each part of
 * the voice that the app draws.
 */
export function magnitudeOf(amplitude: number, frequency: number) {
  return 5000 * (1 + frequency / 1500) * amplitude
}

/** What a browser's own analyser does, for phones: the strength of each band in a short piece of sound. */
export function spectrumOf(samples: readonly number[], sampleRate: number) {
  const { bands, maxFrequency } = VOICE_SPECTRUM
  // Two samples per period are enough for the highest tone. Fewer samples take less time.
  const groupSize = Math.max(1, Math.floor(sampleRate / (2 * maxFrequency)))
  const averages = averagesOf(samples, groupSize)
  const faded = averages.map((sample, at) => sample * (0.5 - 0.5 * Math.cos((2 * Math.PI * at) / averages.length)))
  return Array.from({ length: bands }, (_, band) => {
    const frequency = (band * maxFrequency) / bands
    return magnitudeOf(amplitudeAt((frequency * groupSize) / sampleRate, faded), frequency)
  })
}

function averagesOf(samples: readonly number[], groupSize: number) {
  return Array.from({ length: Math.floor(samples.length / groupSize) }, (_, group) => {
    let sum = 0
    for (let at = group * groupSize; at < (group + 1) * groupSize; at++) sum += samples[at]!
    return sum / groupSize
  })
}

/** By Goertzel: one multiplication a sample, without a table of angles. */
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
