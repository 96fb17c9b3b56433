/** Chunks of the app's recorder: signed 16-bit samples, 24,000 a second. */
const SAMPLES_PER_SECOND = 24_000
const LOUD = 0.02
const PAUSE_IN_SECONDS = 0.6

/** Tells when somebody has said something: sound that is followed by a pause. */
export class Hearing {
  private heardSpeech = false
  private silence = 0

  /** True when this chunk ends something that was said. */
  listen(chunk: string) {
    const bytes = Buffer.from(chunk, 'base64')
    const count = Math.floor(bytes.length / 2)
    let power = 0
    for (let index = 0; index < count; index++) power += (bytes.readInt16LE(index * 2) / 32768) ** 2
    if (count > 0 && Math.sqrt(power / count) > LOUD) {
      this.heardSpeech = true
      this.silence = 0
      return false
    }
    this.silence += count / SAMPLES_PER_SECOND
    return this.silence >= PAUSE_IN_SECONDS && this.finish()
  }

  /** True when something was being said until now. */
  finish() {
    const hadSpeech = this.heardSpeech
    this.heardSpeech = false
    return hadSpeech
  }
}
