import { tutorPace } from '../../control/faults.ts'
import type { VoiceRoom } from '../VoiceRoom.ts'
import type { Speech } from '../voice/speech.ts'
import { subtitlesOf } from './subtitles.ts'

const FRAME_MS = 20
/** Packets are sent this many ms early, so that a late timer causes no gap in the voice. */
const LEAD_MS = 60
/** Speech in ms after which `onAudible` is called. By then, the app has noticed that the tutor is speaking. */
const AUDIBLE_AFTER_MS = 800
/**
 * The app ignores subtitles that arrive after it has paused the tutor. A subtitle sent less than this many ms before
 * a pause is therefore sent again.
 */
const IGNORED_SUBTITLE_MS = 80
/** RTP timestamps of Opus always count at 48 kHz, whatever the sample rate. */
const TICKS_PER_MS = 48

type Utterance = {
  speech: Speech
  /** Sent to the app as subtitles, word by word. */
  text: string
  /** Called once, when the voice has been audible for a moment. */
  onAudible(): void
}

/** Sends speech to the learner in real time. It can be paused and stopped. */
export class TutorVoice {
  private readonly room: VoiceRoom
  private finish: (() => void) | undefined
  private isPaused = false
  private isAudible = false
  private timestamp = 0
  private lastSentAt = 0

  constructor(room: VoiceRoom) {
    this.room = room
  }

  /** Resolves when everything was said, or after `stop`. */
  say({ speech, text, onAudible }: Utterance): Promise<void> {
    this.stop()
    const { packets } = speech
    const subtitles = subtitlesOf(text, speech.words)
    let stream: ReturnType<VoiceRoom['openTextStream']> | undefined
    let isReported = false
    let writtenSubtitles = 0
    let writtenAt = 0
    let positionMs = 0
    let sentPackets = 0
    let last = performance.now()

    /** If the app has ignored the last subtitle, goes back to it. */
    const returnToIgnoredSubtitle = (now: number) => {
      if (now - writtenAt >= IGNORED_SUBTITLE_MS) return
      positionMs = subtitles[--writtenSubtitles]!.at
      sentPackets = Math.floor(positionMs / FRAME_MS)
      writtenAt = 0
    }
    const sendDuePackets = () => {
      while (sentPackets < packets.length && sentPackets * FRAME_MS < positionMs + LEAD_MS) {
        this.send(packets[sentPackets]!)
        sentPackets += tutorPace.factor
      }
    }
    const writeDueSubtitles = (now: number) => {
      while ((subtitles[writtenSubtitles]?.at ?? Infinity) <= positionMs) {
        stream ??= this.room.openTextStream('brimo.subtitles')
        stream.write(JSON.stringify({ words: subtitles[writtenSubtitles]!.words }))
        writtenSubtitles++
        writtenAt = now
      }
    }

    return new Promise((resolve) => {
      const timer = setInterval(() => {
        const now = performance.now()
        const elapsed = now - last
        last = now
        if (!this.room.isLearnerPresent) {
          // When the connection is lost, the app gives the turn to the learner. Continuing would talk over them. A
          // paused answer stays paused. The learner's next connection needs a new stream for the rest of its subtitles.
          if (!this.isPaused) this.stop()
          stream = undefined
          return
        }
        if (this.isPaused) {
          returnToIgnoredSubtitle(now)
          return this.setAudible(false)
        }

        this.setAudible(true)
        positionMs += elapsed * tutorPace.factor
        sendDuePackets()
        writeDueSubtitles(now)
        if (!isReported && positionMs >= Math.min(speech.duration / 2, AUDIBLE_AFTER_MS)) {
          isReported = true
          onAudible()
        }
        if (positionMs >= packets.length * FRAME_MS) this.stop()
      }, FRAME_MS)

      this.finish = () => {
        clearInterval(timer)
        stream?.close()
        this.setAudible(false)
        resolve()
      }
    })
  }

  pause() {
    this.isPaused = true
  }

  resume() {
    this.isPaused = false
  }

  stop() {
    const { finish } = this
    this.finish = undefined
    finish?.()
  }

  private setAudible(isAudible: boolean) {
    if (this.isAudible === isAudible) return
    this.isAudible = isAudible
    this.room.setTutorSpeaking(isAudible)
  }

  private send(packet: Uint8Array) {
    const now = performance.now()
    const pause = Math.round((now - this.lastSentAt) / FRAME_MS) * FRAME_MS
    const startsSpeech = pause > 10 * FRAME_MS
    this.timestamp += TICKS_PER_MS * (startsSpeech ? pause : FRAME_MS)
    this.lastSentAt = now
    this.room.sendVoice(Buffer.from(packet), this.timestamp, startsSpeech)
  }
}
