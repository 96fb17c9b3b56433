/** Shorter gaps are pauses for thought, common when speaking a foreign language. */
const SILENCE_MS = 1500
/** A knock on the table is shorter than this. */
const MIN_SPEECH_MS = 150
/** Of the loudest speech; anything below is never speech. */
const MIN_SPEECH_VOLUME = 0.06
/** Speech stands out from the room's own noise. */
const SPEECH_OVER_NOISE = 2.5

/** Answers true for the reading at which the learner has been silent long enough after speaking. */
export function createSilenceDetector() {
  let noise = MIN_SPEECH_VOLUME / SPEECH_OVER_NOISE
  let loudSince: number | undefined
  let lastLoudAt: number | undefined

  return (volume: number, now: number) => {
    const isLoud = volume > Math.max(MIN_SPEECH_VOLUME, noise * SPEECH_OVER_NOISE)
    // Follows the room down at once and up slowly, so that a long sentence does not count as noise.
    noise = volume < noise ? volume : noise + (volume - noise) * 0.002

    if (isLoud) {
      loudSince ??= now
      if (lastLoudAt !== undefined || now - loudSince >= MIN_SPEECH_MS) lastLoudAt = now
      return false
    }
    loudSince = undefined
    if (lastLoudAt === undefined || now - lastLoudAt < SILENCE_MS) return false
    lastLoudAt = undefined
    return true
  }
}
