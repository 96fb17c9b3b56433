/** The root mean square of loud speech into a phone's microphone. */
const LOUD_SPEECH = 0.2

/** Converts a root mean square to a loudness from 0 to 1. */
export const loudnessOfPower = (rootMeanSquare: number) => Math.min(1, rootMeanSquare / LOUD_SPEECH)

export function loudnessOf(samples: Int16Array) {
  const power = samples.reduce((sum, sample) => sum + (sample / 32767) ** 2, 0) / samples.length
  return loudnessOfPower(Math.sqrt(power))
}
