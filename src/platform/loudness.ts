/** The loudness of 16-bit samples, from 0 to 1. Speech into a phone's microphone fills most of the range. */
export function loudnessOf(samples: Int16Array) {
  const power = samples.reduce((sum, sample) => sum + (sample / 32767) ** 2, 0) / samples.length
  return Math.min(1, Math.sqrt(power) * 5)
}
