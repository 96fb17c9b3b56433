import { tutorPace } from '../../control/faults.ts'
import type { VoiceRoom } from '../VoiceRoom.ts'
import type { Speech } from '../voice/speech.ts'
import { subtitlesOf } from './subtitles.ts'

const FRAME = 20
/** Packets are sent this many ms early, so that a late timer causes no gap in the voice. */
const LEAD = 60
/** Speech in ms after which `heard` is called. By then, the app has noticed that the tutor is speaking. */
const HEARD_TIME = 800
/**
 * A subtitle sent less than this many ms before a pause is repeated, because the app ignores it when already paused.
 */
const UNSEEN_TIME = 80
/** RTP timestamps of Opus always count at 48 kHz, whatever the sample rate. */
const TICKS_PER_MS = 48

type Utterance = {
  speech: Speech
  /** Sent to the app as subtitles, word by word. */
  text: string
  /** Called once, when the voice has been audible for a moment. */
  heard(): void
}

/** Sends speech to the learner in real time. It can be paused and stopped. */
export class TutorVoice {
  private readonly room: VoiceRoom
  private finish: (() => void) | undefined
  private isHeld = false
  private isHeard = false
  private timestamp = 0
  private lastSentAt = 0

  constructor(room: VoiceRoom) {
    this.room = room
  }

  /** Resolves when everything was said, or after `stop`. */
  say({ speech, text, heard }: Utterance): Promise<void> {
    this.stop()
    const { packets } = speech
    const subtitles = subtitlesOf(text, speech.words)
    const stream = this.room.openTextStream('brimo.subtitles')
    let isReported = false
    let written = 0
    let writtenAt = 0
    let position = 0
    let sent = 0
    let last = performance.now()

    return new Promise((resolve) => {
      const timer = setInterval(() => {
        const now = performance.now()
        const elapsed = now - last
        last = now
        // When the connection is lost, the app gives the turn to the learner. Continuing would talk over them.
        if (!this.room.isLearnerPresent) return this.stop()
        if (this.isHeld) {
          if (now - writtenAt < UNSEEN_TIME) {
            position = subtitles[--written]!.at
            sent = Math.floor(position / FRAME)
            writtenAt = 0
          }
          return this.setHeard(false)
        }

        this.setHeard(true)
        position += elapsed * tutorPace.factor
        for (; sent < packets.length && sent * FRAME < position + LEAD; sent += tutorPace.factor)
          this.send(packets[sent]!)
        for (; (subtitles[written]?.at ?? Infinity) <= position; written++) {
          stream.write(JSON.stringify({ words: subtitles[written]!.words }))
          writtenAt = now
        }
        if (!isReported && position >= Math.min(speech.duration / 2, HEARD_TIME)) {
          isReported = true
          heard()
        }
        if (position >= packets.length * FRAME) this.stop()
      }, FRAME)

      this.finish = () => {
        clearInterval(timer)
        stream.close()
        this.setHeard(false)
        resolve()
      }
    })
  }

  hold() {
    this.isHeld = true
  }

  release() {
    this.isHeld = false
  }

  stop() {
    const { finish } = this
    this.finish = undefined
    finish?.()
  }

  private setHeard(isHeard: boolean) {
    if (this.isHeard === isHeard) return
    this.isHeard = isHeard
    this.room.setTutorSpeaking(isHeard)
  }

  private send(packet: Uint8Array) {
    const now = performance.now()
    const pause = Math.round((now - this.lastSentAt) / FRAME) * FRAME
    const startsSpeech = pause > 10 * FRAME
    this.timestamp += TICKS_PER_MS * (startsSpeech ? pause : FRAME)
    this.lastSentAt = now
    this.room.sendVoice(Buffer.from(packet), this.timestamp, startsSpeech)
  }
}
