import { createNoiseFilter } from './noiseFilter'

/** A shorter silence is a pause for thought, which is common when speaking a foreign language. */
const SILENCE_MS = 1500
/** A shorter sound, such as a knock on the table, is not speech. */
const MIN_SPEECH_MS = 150
/** Volume, from 0 to 1, below which a sound is never speech. */
const MIN_SPEECH_VOLUME = 0.06

/** Returns a function that takes each measured volume. It returns true when the learner has finished speaking. */
export function createSilenceDetector() {
  const isSound = createNoiseFilter(MIN_SPEECH_VOLUME)
  let sound: { peakVolume: number; startedAt: number } | undefined
  let speechEndedAt: number | undefined

  return (volume: number, now: number) => {
    if (isSound(volume, now)) {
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
