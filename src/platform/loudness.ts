/** Root mean square of loud speech into a phone's microphone. */
const LOUD_SPEECH = 0.2

/** Loudness from 0 to 1, on phones and in the browser alike. */
export const loudnessOfPower = (rootMeanSquare: number) => Math.min(1, rootMeanSquare / LOUD_SPEECH)

export function loudnessOf(samples: Int16Array) {
  const power = samples.reduce((sum, sample) => sum + (sample / 32767) ** 2, 0) / samples.length
  return loudnessOfPower(Math.sqrt(power))
}
