/** The frequency range of each of the four bars in Hz. The `loudestCount` loudest values in that range are added up. */
const VOICE_BANDS = [
  { from: 25, to: 1000, loudestCount: 2 },
  { from: 2000, to: 2500, loudestCount: 8 },
  { from: 3000, to: 6000, loudestCount: 7 },
  { from: 7000, to: Number.POSITIVE_INFINITY, loudestCount: 3 },
]

/** Converts a spectrum, lowest frequency first, to the values of the four bars. An empty spectrum returns none. */
export function computeVisualizerMagnitudes(magnitudes: readonly number[], bands: number, maxFrequency = 8000) {
  if (magnitudes.length === 0) return []
  const binWidth = maxFrequency / bands
  return VOICE_BANDS.map(({ from, to, loudestCount }) =>
    magnitudes
      .slice(Math.ceil(from / binWidth), Math.ceil(to / binWidth))
      .sort((a, b) => b - a)
      .slice(0, loudestCount)
      .reduce((sum, magnitude) => sum + magnitude, 0),
  )
}
