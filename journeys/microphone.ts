import { mkdirSync, readFileSync, writeFileSync } from 'node:fs'
import { findBrowser } from './browser.ts'

const HEADER = 44
const SPEECH_SECONDS = 2
const SILENCE_SECONDS = 4

/** A browser into whose microphone somebody speaks for two seconds, is silent for four, and speaks again. */
export async function browserWithSpeaker() {
  const voice = readFileSync('assets/audio/voice_preview/verse.wav')
  const bytesPerSecond = voice.readUInt32LE(28)
  const speech = voice.subarray(HEADER, HEADER + SPEECH_SECONDS * bytesPerSecond)
  const silence = Buffer.alloc(SILENCE_SECONDS * bytesPerSecond)
  const header = Buffer.from(voice.subarray(0, HEADER))
  header.writeUInt32LE(speech.length + silence.length, 40)
  header.writeUInt32LE(HEADER - 8 + speech.length + silence.length, 4)

  mkdirSync('.sandbox', { recursive: true })
  writeFileSync('.sandbox/learner.wav', Buffer.concat([header, speech, silence]))
  const browser = await findBrowser()
  return {
    ...browser,
    args: [...browser.args, `--use-file-for-fake-audio-capture=${process.cwd()}/.sandbox/learner.wav`],
  }
}
