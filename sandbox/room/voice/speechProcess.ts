// Runs as a child process, because synthesis blocks for about 0.1 s. This also separates the server and the app from
// the synthesiser, whose licence is the GPL.
import createSynthesiser from '@echogarden/espeak-ng-emscripten'
import OpusEncoder from 'opusscript'
import { SPEECH_RATE, toSpeechSamples } from './samples.ts'
import type { Speech, SpeechJob, SpokenWord } from './speech.ts'
import { findAccent, findVoice } from './voices.ts'

const FRAME_SAMPLES = SPEECH_RATE / 50
/** Silence after the speech, in samples, so that the last sound can fade out. */
const CLOSING_SILENCE_SAMPLES = SPEECH_RATE / 5
const OPUS_RESET_STATE = 4028

const { eSpeakNGWorker } = await createSynthesiser()
const synthesiser = new eSpeakNGWorker()
const encoder = new OpusEncoder(SPEECH_RATE, 1, OpusEncoder.Application.AUDIO)
encoder.setBitrate(32_000)

// The first synthesis takes several times as long as later ones, so do it before the first request.
synthesise({ id: 0, text: 'Brimo', language: 'en', voice: 'sage', form: 'packets' })

process.on('message', (job: SpeechJob) => {
  try {
    process.send?.({ id: job.id, speech: synthesise(job) })
  } catch (error) {
    process.send?.({ id: job.id, error: String(error) })
  }
})
process.on('disconnect', () => process.exit())

function synthesise({ text, language, voice, isSlow, form }: SpeechJob): Speech {
  const voiceSettings = findVoice(voice)
  synthesiser.set_voice(`${findAccent(language)}+${voiceSettings.variant}`)
  synthesiser.set_rate(voiceSettings.rate * (isSlow ? 0.75 : 1))
  synthesiser.set_pitch(voiceSettings.pitch)
  synthesiser.set_range(voiceSettings.pitchRange)
  const pieces: Int16Array[] = []
  const words: SpokenWord[] = []
  synthesiser.synthesize(text, (audio, events) => {
    if (audio) pieces.push(audio)
    for (const { type, text_position, audio_position } of events ?? []) {
      if (type === 'word') words.push({ start: text_position - 1, at: audio_position })
    }
  })
  const samples = toSpeechSamples(pieces)
  return {
    words,
    packets: form === 'packets' ? encode(samples) : [],
    samples: form === 'samples' ? samples : new Int16Array(),
  }
}

function encode(samples: Int16Array) {
  encoder.encoderCTL(OPUS_RESET_STATE, 0)
  const packets: Buffer[] = []
  for (let start = 0; start < samples.length + CLOSING_SILENCE_SAMPLES; start += FRAME_SAMPLES) {
    const frame = new Int16Array(FRAME_SAMPLES)
    frame.set(samples.subarray(start, start + FRAME_SAMPLES))
    packets.push(encoder.encode(Buffer.from(frame.buffer), FRAME_SAMPLES))
  }
  return packets
}
