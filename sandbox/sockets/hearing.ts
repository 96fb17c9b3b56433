import { rootMeanSquare } from '../room/voice/samples.ts'

/** Chunks of the app's recorder: signed 16-bit samples, 24,000 a second. */
const BYTES_PER_SECOND = 48_000
const LOUD = 0.02
const PAUSE_IN_SECONDS = 0.6

/** Tells when somebody has said something: sound that is followed by a pause. */
export class Hearing {
  private heardSpeech = false
  private silence = 0

  /** True when this chunk ends something that was said. */
  listen(chunk: string) {
    const bytes = Buffer.from(chunk, 'base64')
    if (rootMeanSquare(bytes) > LOUD) {
      this.heardSpeech = true
      this.silence = 0
      return false
    }
    this.silence += bytes.length / BYTES_PER_SECOND
    return this.silence >= PAUSE_IN_SECONDS && this.finish()
  }

  /** True when something was being said until now. */
  finish() {
    const hadSpeech = this.heardSpeech
    this.heardSpeech = false
    return hadSpeech
  }
}
