import { tutorPace } from '../../control/faults.ts'
import type { VoiceRoom } from '../VoiceRoom.ts'
import type { Speech } from '../voice/speech.ts'
import { subtitlesOf } from './subtitles.ts'

const FRAME = 20
/** Sent ahead, so that a late timer leaves no hole in the voice. */
const LEAD = 60
/** Long enough for the app to know that the tutor speaks. */
const HEARD_TIME = 800
/** A word written so shortly before a pause reaches an app that has paused already and drops it: it is said again. */
const UNSEEN_TIME = 80
/** Opus counts in 48 kHz, whatever was encoded. */
const TICKS_PER_MS = 48

type Utterance = {
  speech: Speech
  /** Written out word by word while it is heard. */
  text: string
  /** The voice has been heard for a moment and goes on. */
  heard(): void
}

/** The tutor's mouth: sends speech at the pace at which it is heard, and can be held or cut off. */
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

  /** Resolves when all has been said, or when it was cut off. */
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
        // After an outage the app gives the turn to the learner: going on would talk over them.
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
