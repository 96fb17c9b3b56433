import { rootMeanSquare } from '../room/voice/samples.ts'

/** The app records signed 16-bit samples, 24,000 per second. */
const BYTES_PER_SECOND = 48_000
const SPEECH_VOLUME = 0.02
const PAUSE_SECONDS = 0.6

/** Detects the end of an utterance: sound followed by a pause. */
export class PauseDetector {
  private heardSpeech = false
  private silentSeconds = 0

  /** Returns true if this chunk ends something that was said. */
  addChunk(chunk: string) {
    const bytes = Buffer.from(chunk, 'base64')
    if (rootMeanSquare(bytes) > SPEECH_VOLUME) {
      this.heardSpeech = true
      this.silentSeconds = 0
      return false
    }
    this.silentSeconds += bytes.length / BYTES_PER_SECOND
    return this.silentSeconds >= PAUSE_SECONDS && this.finish()
  }

  /** Returns whether speech was heard since the last pause, and starts again. */
  finish() {
    const hadSpeech = this.heardSpeech
    this.heardSpeech = false
    return hadSpeech
  }
}
