import { rootMeanSquare } from '../voice/samples.ts'
import { VoiceDecoder } from '../voice/VoiceDecoder.ts'

const RATE = 48_000
/** Minimum volume of a packet that contains speech (root mean square, 0 to 1). */
const SPEECH_LEVEL = 0.012
const PACKET = 20
const SHORTEST_SPEECH = 100
/** Silence in ms that ends a turn. */
const TURN_PAUSE = 1200
/** Time in ms after which a turn ends without silence, for noisy surroundings. */
const LONGEST_TURN = 8000

type EarEvents = {
  speechStarted(): void
  /** The learner has stopped speaking, or has spoken for very long. */
  turnEnded(): void
}

/** Detects by volume whether the learner speaks. Does not understand what they say. */
export class Ear {
  private readonly decoder = new VoiceDecoder(RATE)
  private readonly events: EarEvents
  private silence: ReturnType<typeof setTimeout> | undefined
  private limit: ReturnType<typeof setTimeout> | undefined
  /** Length of the speech heard since `forget`, in ms. */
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
    // A timer, because browsers send too few packets during silence to count them.
    clearTimeout(this.silence)
    this.silence = setTimeout(this.events.turnEnded, TURN_PAUSE)
  }

  close() {
    this.forget()
    this.decoder.close()
  }
}
