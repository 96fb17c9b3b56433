/** Speech is at least this many times louder than the background noise. */
const SPEECH_OVER_NOISE = 2.5
/** Speech has gaps. A sound that continues for longer than this is background noise. */
const NOISE_MS = 3000

/**
 * Returns a function that takes each measured volume, and returns whether it is louder than `minVolume` and than the
 * background noise.
 */
export function createNoiseFilter(minVolume: number) {
  const recentReadings: { volume: number; at: number }[] = []

  return (volume: number, now: number) => {
    recentReadings.push({ volume, at: now })
    while (now - recentReadings[0]!.at > NOISE_MS) recentReadings.shift()
    const noiseVolume = Math.min(...recentReadings.map((reading) => reading.volume))
    return volume > Math.max(minVolume, noiseVolume * SPEECH_OVER_NOISE)
  }
}
