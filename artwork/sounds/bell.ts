/** One stroke of a soft mallet on a wooden bar. */
export type Strike = {
  /** Start time in seconds. */
  at: number
  /** Semitones above middle C. */
  note: number
  /** Loudness from 0 to 1. */
  strength?: number
  /** Time in seconds after which the sound has a third of its loudness. */
  length?: number
}

const MIDDLE_C = 261.63
/** The overtones of a wooden bar, relative to its fundamental tone. */
const OVERTONES = [
  { ratio: 1, strength: 1, length: 1 },
  { ratio: 2, strength: 0.18, length: 0.7 },
  { ratio: 3.93, strength: 0.22, length: 0.28 },
  { ratio: 9.2, strength: 0.05, length: 0.1 },
]
const ATTACK = 0.004

/** Returns the samples of all strikes together, with a fade-out at the end. */
export function renderStrikes(strikes: Strike[], duration: number, rate: number) {
  const samples = new Float32Array(Math.round(duration * rate))
  for (const { at, note, strength = 1, length = 0.3 } of strikes) {
    const frequency = MIDDLE_C * 2 ** (note / 12)
    for (let i = Math.round(at * rate); i < samples.length; i++) {
      const time = i / rate - at
      const attack = Math.min(time / ATTACK, 1)
      for (const overtone of OVERTONES) {
        const tone = Math.sin(2 * Math.PI * frequency * overtone.ratio * time)
        samples[i]! += strength * attack * overtone.strength * Math.exp(-time / (length * overtone.length)) * tone
      }
    }
  }
  return fadeOut(samples, 0.08 * rate)
}

function fadeOut(samples: Float32Array, length: number) {
  return samples.map((sample, index) => sample * Math.min((samples.length - 1 - index) / length, 1))
}
