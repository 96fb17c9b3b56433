import { rootMeanSquare } from '../voice/samples.ts'
import { VoiceDecoder } from '../voice/VoiceDecoder.ts'

const RATE = 48_000
/** Root mean square of one packet; a quiet room stays far below. */
const SPEECH_LEVEL = 0.012
const PACKET = 20
const SHORTEST_SPEECH = 100
/** So much silence after speech ends a turn. */
const TURN_PAUSE = 1200
/** A noisy room never falls silent; the learner has surely spoken by then. */
const LONGEST_TURN = 8000

type EarEvents = {
  speechStarted(): void
  /** The learner has spoken and then fallen silent, or goes on for very long. */
  turnEnded(): void
}

/** Measures whether the learner speaks. What they say cannot be understood here. */
export class Ear {
  private readonly decoder = new VoiceDecoder(RATE)
  private readonly events: EarEvents
  private silence: ReturnType<typeof setTimeout> | undefined
  private limit: ReturnType<typeof setTimeout> | undefined
  /** Milliseconds of speech since `forget`. */
  speechTime = 0

  constructor(events: EarEvents) {
    this.events = events
  }

  get hasHeardSpeech() {
    return this.speechTime >= SHORTEST_SPEECH
  }

  forget() {
    this.speechTime = 0
    clearTimeout(this.silence)
    clearTimeout(this.limit)
  }

  hear(packet: Buffer) {
    if (rootMeanSquare(this.decoder.decode(packet)) < SPEECH_LEVEL) return
    const hadHeardSpeech = this.hasHeardSpeech
    this.speechTime += PACKET
    if (!this.hasHeardSpeech) return
    if (!hadHeardSpeech) {
      this.events.speechStarted()
      this.limit = setTimeout(this.events.turnEnded, LONGEST_TURN)
    }
    // A clock, not a count of silent packets: in silence the browser sends hardly any.
    clearTimeout(this.silence)
    this.silence = setTimeout(this.events.turnEnded, TURN_PAUSE)
  }

  close() {
    this.forget()
    this.decoder.close()
  }
}
