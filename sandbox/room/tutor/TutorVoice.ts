import { liveSettings } from '../../settings.ts'
import type { VoiceRoom } from '../VoiceRoom.ts'
import type { Speech } from '../voice/speech.ts'
import { subtitlesOf } from './subtitles.ts'

const FRAME_MS = 20
/** Packets are sent this many ms early, so that a late timer causes no gap in the voice. */
const LEAD_MS = 60

type Utterance = {
  speech: Speech
  /** Sent to the app as subtitles, word by word. */
  text: string
}

/** Sends speech to the learner in real time. It can be paused and stopped. */
export class TutorVoice {
  private readonly room: VoiceRoom
  private finish: (() => void) | undefined
  private isPaused = false

  constructor(room: VoiceRoom) {
    this.room = room
  }

  /** Resolves when everything was said, or after `stop`. */
  say({ speech, text }: Utterance): Promise<void> {
    this.stop()
    const { packets } = speech
    const subtitles = subtitlesOf(text, speech.words)
    let stream: ReturnType<VoiceRoom['openTextStream']> | undefined
    let writtenSubtitles = 0
    let positionMs = 0
    let sentPackets = 0
    let last = performance.now()

    const sendDuePackets = () => {
      while (sentPackets < packets.length && sentPackets * FRAME_MS < positionMs + LEAD_MS) {
        this.room.sendVoice(Buffer.from(packets[sentPackets]!))
        sentPackets += liveSettings.tutorPace
      }
    }
    const writeDueSubtitles = () => {
      while ((subtitles[writtenSubtitles]?.at ?? Infinity) <= positionMs) {
        stream ??= this.room.openTextStream('brimo.subtitles')
        stream.write(JSON.stringify({ words: subtitles[writtenSubtitles]!.words }))
        writtenSubtitles++
      }
    }

    return new Promise((resolve) => {
      const timer = setInterval(() => {
        const now = performance.now()
        const elapsed = now - last
        last = now
        if (this.isPaused) return
        positionMs += elapsed * liveSettings.tutorPace
        sendDuePackets()
        writeDueSubtitles()
        if (positionMs >= packets.length * FRAME_MS) this.stop()
      }, FRAME_MS)

      this.finish = () => {
        clearInterval(timer)
        stream?.close()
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
}
