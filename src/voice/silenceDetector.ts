/** Shorter gaps are pauses for thought, common when speaking a foreign language. */
const SILENCE_MS = 1500
/** A knock on the table is shorter than this. */
const MIN_SPEECH_MS = 150
/** Anything quieter than this part of the loudest speech is never speech. */
const MIN_SPEECH_VOLUME = 0.06
/** Speech stands out from the room's own noise. */
const SPEECH_OVER_NOISE = 2.5
/** Nobody speaks so long without a gap: what sounds on without one is noise. */
const NOISE_MS = 3000

/** Answers true for the reading at which the learner has been silent long enough after speaking. */
export function createSilenceDetector() {
  const recent: { volume: number; at: number }[] = []
  let sound: { loudest: number; since: number } | undefined
  let lastSpokeAt: number | undefined

  return (volume: number, now: number) => {
    recent.push({ volume, at: now })
    while (now - recent[0]!.at > NOISE_MS) recent.shift()
    const noise = Math.min(...recent.map((reading) => reading.volume))

    if (volume > Math.max(MIN_SPEECH_VOLUME, noise * SPEECH_OVER_NOISE)) {
      sound = { loudest: Math.max(volume, sound?.loudest ?? 0), since: sound?.since ?? now }
      return false
    }
    // Speech falls silent; noise only stops to stand out.
    const wasSpeech = lastSpokeAt !== undefined || (sound && now - sound.since >= MIN_SPEECH_MS)
    if (wasSpeech && sound && volume < sound.loudest / 2) lastSpokeAt = now
    sound = undefined

    if (lastSpokeAt === undefined || now - lastSpokeAt < SILENCE_MS) return false
    lastSpokeAt = undefined
    return true
  }
}
