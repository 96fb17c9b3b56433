import { rootMeanSquare, SPEECH_RATE } from '../voice/samples.ts'

/** Minimum volume of samples that contain speech (root mean square, 0 to 1). */
const SPEECH_VOLUME = 0.012
const BYTES_PER_MS = (SPEECH_RATE * 2) / 1000
const MIN_SPEECH_MS = 100
/** Silence in ms that ends a turn. */
const TURN_END_SILENCE_MS = 1200
/** Time in ms after which a turn ends without silence, for noisy surroundings. */
const MAX_TURN_MS = 8000

type SpeechEvents = {
  onSpeechStarted?(): void
  /** The learner has stopped speaking, or has spoken for very long. */
  onTurnEnded(): void
}

/** Detects by volume whether the learner speaks. Does not understand what they say. */
export class SpeechDetector {
  private readonly events: SpeechEvents
  private silenceTimer: ReturnType<typeof setTimeout> | undefined
  private maxTurnTimer: ReturnType<typeof setTimeout> | undefined
  /** Length of the speech heard since `reset`, in ms. */
  speechMs = 0

  constructor(events: SpeechEvents) {
    this.events = events
  }

  get hasHeardSpeech() {
    return this.speechMs >= MIN_SPEECH_MS
  }

  reset() {
    this.speechMs = 0
    clearTimeout(this.silenceTimer)
    clearTimeout(this.maxTurnTimer)
  }

  /** Receives some ms of sound: 16-bit samples at `SPEECH_RATE`. */
  addSamples(samples: Buffer) {
    if (rootMeanSquare(samples) < SPEECH_VOLUME) return
    const hadHeardSpeech = this.hasHeardSpeech
    this.speechMs += samples.length / BYTES_PER_MS
    if (!this.hasHeardSpeech) return
    if (!hadHeardSpeech) {
      this.events.onSpeechStarted?.()
      this.maxTurnTimer = setTimeout(this.events.onTurnEnded, MAX_TURN_MS)
    }
    // A timer, because browsers send too few packets during silence to count them.
    clearTimeout(this.silenceTimer)
    this.silenceTimer = setTimeout(this.events.onTurnEnded, TURN_END_SILENCE_MS)
  }
}
