import { mkdirSync, readFileSync, writeFileSync } from 'node:fs'
import type { Page } from '@playwright/test'
import { findBrowser } from './browser.ts'

const HEADER_BYTES = 44

/**
 * Returns launch options for a browser with a simulated microphone. It repeats a recording of speech, followed by
 * silence.
 */
export async function launchOptionsWithSpeech({ speechSeconds = 2, silenceSeconds = 4 } = {}) {
  const recording = readFileSync('assets/audio/voice_preview/verse.wav')
  const bytesPerSecond = recording.readUInt32LE(28)
  const speech = recording.subarray(HEADER_BYTES, HEADER_BYTES + speechSeconds * bytesPerSecond)
  const silence = Buffer.alloc(silenceSeconds * bytesPerSecond)
  const header = Buffer.from(recording.subarray(0, HEADER_BYTES))
  header.writeUInt32LE(speech.length + silence.length, 40)
  header.writeUInt32LE(HEADER_BYTES - 8 + speech.length + silence.length, 4)

  mkdirSync('.sandbox', { recursive: true })
  const file = `${process.cwd()}/.sandbox/learner-${speechSeconds}-${silenceSeconds}.wav`
  writeFileSync(file, Buffer.concat([header, speech, silence]))
  const browser = await findBrowser()
  return {
    ...browser,
    args: [...browser.args, `--use-file-for-fake-audio-capture=${file}`],
  }
}

/** Replaces the page's microphone with a silent one. Returns a function that makes it hum for some seconds. */
export async function replaceMicrophone(page: Page) {
  await page.addInitScript(() => {
    let microphone: MediaStreamAudioDestinationNode | undefined
    let voice: GainNode | undefined
    function open() {
      const context = new AudioContext()
      const hum = new OscillatorNode(context, { frequency: 160 })
      voice = new GainNode(context, { gain: 0 })
      microphone = new MediaStreamAudioDestinationNode(context)
      hum.connect(voice).connect(microphone)
      hum.start()
      return microphone
    }
    navigator.mediaDevices.getUserMedia = async () => (microphone ?? open()).stream.clone()
    // Uses the audio clock, because a busy machine delays timers.
    function speak(seconds: number) {
      const now = voice?.context.currentTime ?? 0
      voice?.gain.setValueAtTime(0.2, now).setValueAtTime(0, now + seconds)
    }
    Object.assign(window, { speak })
  })
  return (seconds: number) => page.evaluate(`speak(${seconds})`)
}
