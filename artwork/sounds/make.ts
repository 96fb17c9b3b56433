// Writes all sounds of the app. Run it with `npm run sounds`.
import { mkdirSync, writeFileSync } from 'node:fs'
import { normalizeVolume, SPEECH_RATE, toInt16, toWav } from '../../sandbox/room/voice/samples.ts'
import { synthesise } from '../../sandbox/room/voice/speech.ts'
import { renderStrikes, type Strike } from './bell.ts'

/**
 * The slash at the end matters: without it, `new URL(name, FOLDER)` would replace `audio` instead
 * of adding to it.
 */
const FOLDER = new URL('../../assets/audio/', import.meta.url)
/**
 * Applies to the effects only. The voice previews are written as they come from `synthesise`.
 */
const VOLUME = 0.1

/**
 * Each key becomes a file name. The duration must leave time for the last strike to fade: in
 * `correct_answer` it begins at 0.1 s with a length of 0.24, so at 0.8 s about 5 % of its
 * fundamental tone would be left, which the fade-out removes.
 */
const EFFECTS: Record<string, { strikes: Strike[]; duration: number }> = {
  // A rising fifth. Short, because learners hear it many times in a practice.
  correct_answer: {
    duration: 0.8,
    strikes: [
      { at: 0, note: 16, strength: 0.7, length: 0.15 },
      { at: 0.1, note: 23, length: 0.24 },
    ],
  },
  // A rising chord.
  objective_complete: {
    duration: 2.2,
    strikes: [
      { at: 0, note: 12, strength: 0.7, length: 0.3 },
      { at: 0.13, note: 16, strength: 0.75, length: 0.3 },
      { at: 0.26, note: 19, strength: 0.8, length: 0.35 },
      { at: 0.44, note: 24, length: 0.6 },
      { at: 0.44, note: 16, strength: 0.5, length: 0.6 },
      { at: 0.44, note: 7, strength: 0.5, length: 0.7 },
    ],
  },
  // Quick rising notes, then a chord.
  streak: {
    duration: 1.6,
    strikes: [
      { at: 0, note: 9, strength: 0.5, length: 0.12 },
      { at: 0.07, note: 12, strength: 0.55, length: 0.12 },
      { at: 0.14, note: 16, strength: 0.6, length: 0.12 },
      { at: 0.21, note: 19, strength: 0.65, length: 0.12 },
      { at: 0.32, note: 21, length: 0.45 },
      { at: 0.32, note: 9, strength: 0.6, length: 0.5 },
    ],
  },
}

/**
 * Each key is both the voice to speak with and the name of the file.
 */
const PREVIEWS = {
  sage: 'Hi, I’m Brimo. We have all the time you need.',
  verse: 'Hey, I’m Brimo! Let’s find something to talk about.',
  coral: 'Hello, I’m Brimo! I can’t wait to hear you speak.',
  ash: 'Good day, I’m Brimo. Shall we begin?',
}

// Writing a file does not create its folder, so this comes first. `recursive` also creates the
// parent folders and accepts existing ones.
mkdirSync(new URL('voice_preview/', FOLDER), { recursive: true })
for (const [name, { strikes, duration }] of Object.entries(EFFECTS)) {
  writeSound(name, toInt16(normalizeVolume(renderStrikes(strikes, duration, SPEECH_RATE), VOLUME)))
}
for (const [voice, text] of Object.entries(PREVIEWS)) {
  const { samples } = await synthesise({ text, language: 'en', voice, form: 'samples' })
  writeSound(`voice_preview/${voice}`, samples)
}
process.exit() // also ends the voice's process

/**
 * The length in the log is right only for samples at `SPEECH_RATE`, at which the effects are
 * rendered. The name may contain a folder, as for the previews.
 */
function writeSound(name: string, samples: Int16Array) {
  writeFileSync(new URL(`${name}.wav`, FOLDER), toWav(samples))
  console.log(`${name}.wav, ${(samples.length / SPEECH_RATE).toFixed(1)} s`)
}
