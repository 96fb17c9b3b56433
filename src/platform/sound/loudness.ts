/** The root mean square of loud speech into a phone's microphone. */
const LOUD_SPEECH = 0.2

/** `measuredAt` is a time in ms, as of `Date.now()`. */
export type VolumeListener = (volume: number, measuredAt: number) => void

/** Converts a root mean square to a loudness from 0 to 1. */
export const loudnessOfRms = (rootMeanSquare: number) => Math.min(1, rootMeanSquare / LOUD_SPEECH)

export function loudnessOf(samples: Int16Array) {
  const sumOfSquares = samples.reduce((sum, sample) => sum + (sample / 32767) ** 2, 0)
  return loudnessOfRms(Math.sqrt(sumOfSquares / samples.length))
}
