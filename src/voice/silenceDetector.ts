/** A shorter silence is a pause for thought, which is common when speaking a foreign language. */
const SILENCE_MS = 1500
/** A shorter sound, such as a knock on the table, is not speech. */
const MIN_SPEECH_MS = 150
/** Volume, from 0 to 1, below which a sound is never speech. */
const MIN_SPEECH_VOLUME = 0.06
/** Speech is at least this many times louder than the background noise. */
const SPEECH_OVER_NOISE = 2.5
/** Speech has gaps. A sound that continues for longer than this is background noise. */
const NOISE_MS = 3000

/** Returns a function that takes each measured volume. It returns true when the learner has finished speaking. */
export function createSilenceDetector() {
  const recentReadings: { volume: number; at: number }[] = []
  let sound: { peakVolume: number; startedAt: number } | undefined
  let speechEndedAt: number | undefined

  return (volume: number, now: number) => {
    recentReadings.push({ volume, at: now })
    while (now - recentReadings[0]!.at > NOISE_MS) recentReadings.shift()
    const noiseVolume = Math.min(...recentReadings.map((reading) => reading.volume))

    if (volume > Math.max(MIN_SPEECH_VOLUME, noiseVolume * SPEECH_OVER_NOISE)) {
      sound = { peakVolume: Math.max(volume, sound?.peakVolume ?? 0), startedAt: sound?.startedAt ?? now }
      return false
    }
    // Speech ends with a clear drop in volume. A continuous noise also ends up here, once it counts as background
    // noise, but its volume has not dropped.
    if (sound) {
      const isSpeech = speechEndedAt !== undefined || now - sound.startedAt >= MIN_SPEECH_MS
      const hasDropped = volume < sound.peakVolume / 2
      if (isSpeech && hasDropped) speechEndedAt = now
      sound = undefined
    }

    if (speechEndedAt === undefined || now - speechEndedAt < SILENCE_MS) return false
    speechEndedAt = undefined
    return true
  }
}
