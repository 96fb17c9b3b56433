import { tutorPace } from '../../control/faults.ts'
import type { VoiceRoom } from '../VoiceRoom.ts'

const FRAME = 20
/** Sent ahead, so that a late timer leaves no hole in the voice. */
const LEAD = 60
/** Opus counts in 48 kHz, whatever was encoded. */
const TICKS_PER_MS = 48

/** Something that happens at a certain moment of the speech. */
export interface Cue {
  /** Milliseconds from the beginning. */
  at: number
  act(): void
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

  /** `cues` stand in the order of their times. Resolves when all has been said, or when it was cut off. */
  say(packets: Uint8Array[], cues: Cue[]): Promise<void> {
    this.stop()
    let position = 0
    let sent = 0
    let done = 0
    let last = performance.now()

    return new Promise((resolve) => {
      const timer = setInterval(() => {
        const now = performance.now()
        const elapsed = now - last
        last = now
        // After an outage the app gives the turn to the learner: going on would talk over them.
        if (!this.room.isLearnerPresent) return this.stop()
        if (this.isHeld) return this.setHeard(false)

        this.setHeard(true)
        position += elapsed * tutorPace.factor
        for (; sent < packets.length && sent * FRAME < position + LEAD; sent += tutorPace.factor)
          this.send(packets[sent]!)
        while (done < cues.length && cues[done]!.at <= position) cues[done++]!.act()
        if (position >= packets.length * FRAME) this.stop()
      }, FRAME)

      this.finish = () => {
        clearInterval(timer)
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
