import { mkdirSync, readFileSync, writeFileSync } from 'node:fs'
import { findBrowser } from './browser.ts'

const HEADER = 44

/** A browser into whose microphone somebody speaks for some seconds, is silent for some, and speaks again. */
export async function browserWithSpeaker({ speaks = 2, pauses = 4 } = {}) {
  const voice = readFileSync('assets/audio/voice_preview/verse.wav')
  const bytesPerSecond = voice.readUInt32LE(28)
  const speech = voice.subarray(HEADER, HEADER + speaks * bytesPerSecond)
  const silence = Buffer.alloc(pauses * bytesPerSecond)
  const header = Buffer.from(voice.subarray(0, HEADER))
  header.writeUInt32LE(speech.length + silence.length, 40)
  header.writeUInt32LE(HEADER - 8 + speech.length + silence.length, 4)

  mkdirSync('.sandbox', { recursive: true })
  const file = `${process.cwd()}/.sandbox/learner-${speaks}-${pauses}.wav`
  writeFileSync(file, Buffer.concat([header, speech, silence]))
  const browser = await findBrowser()
  return {
    ...browser,
    args: [...browser.args, `--use-file-for-fake-audio-capture=${file}`],
  }
}
