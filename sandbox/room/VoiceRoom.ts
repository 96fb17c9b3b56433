import { logMessage } from './messageLog.ts'
import type { Upgrade } from './upgrades.ts'

/** Reacts to the learner in the room. Implemented by `Tutor` and `VocabCoach`. */
export type RoomTutor = {
  /** The learner has joined and receives messages. Not called again when they only reconnect. */
  onLearnerJoined(): unknown
  onMessage(type: string, data: unknown): unknown
  /** Receives 20 ms of the learner's voice: 16-bit samples at `SPEECH_RATE`. */
  onMicrophone(samples: Buffer): void
  /** The room was deleted, or the tutor dismissed. */
  onClosed(): void
}

/** The request of a learner's device to join the room. */
export type Visit = Upgrade & {
  identity: string
  /** Stays the same when the learner reconnects, but not when they come back with another token. */
  visitId: string
}

export type TextStream = {
  write(text: string): void
  close(): void
}

/** Connects tutor and learner: `SandboxTransport`, or `LiveKitTransport` for a real server. */
export type RoomTransport = {
  enter(visit: Visit): void
  send(payload: Uint8Array): void
  openTextStream(topic: string, attributes: Record<string, string>): TextStream
  /** Sends one Opus packet of 20 ms. */
  sendVoice(packet: Buffer): void
  removeTutor(): void
  cut(): void
  /** Disconnects the learner, who is told that the room was deleted. */
  close(): void
}

/** Time in ms for which a room stays open without a learner. A LiveKit server has the same default. */
const EMPTY_ROOM_MS = 20_000

const encoder = new TextEncoder()
const decoder = new TextDecoder('utf-8', { fatal: true })

/** The room of one conversation, with a learner and a tutor. The tutor runs in this process. */
export class VoiceRoom {
  readonly conversationId: number
  tutor: RoomTutor | undefined
  private readonly transport: RoomTransport
  private readonly onClosed: () => void
  /** The visit that the tutor knows of. */
  private announcedVisit: string | undefined
  private emptyTimer: ReturnType<typeof setTimeout> | undefined
  private isClosed = false

  constructor(conversationId: number, createTransport: (room: VoiceRoom) => RoomTransport, onClosed: () => void) {
    this.conversationId = conversationId
    this.transport = createTransport(this)
    this.onClosed = onClosed
    this.startEmptyTimer()
  }

  enter(visit: Visit) {
    this.transport.enter(visit)
  }

  /** Sends a message once. If the learner's connection is lost at that moment, so is the message. */
  send(type: string, data?: unknown) {
    logMessage({ conversation: this.conversationId, from: 'agent', type, data })
    this.transport.send(encoder.encode(JSON.stringify({ type, data })))
  }

  /** Opens a text stream, which the app can read while it is being written. */
  openTextStream(topic: string, attributes: Record<string, string> = {}) {
    return this.transport.openTextStream(topic, attributes)
  }

  sendVoice(packet: Buffer) {
    this.transport.sendVoice(packet)
  }

  /** Removes the tutor, but leaves the learner in the room. */
  dismissTutor() {
    this.closeTutor()
    this.transport.removeTutor()
  }

  /** Closes the learner's connection without notice, like a network failure. */
  cutConnection() {
    this.transport.cut()
  }

  /** Has no effect on a closed room: after a talk, the tutor deletes a room that may be closed already. */
  delete() {
    if (this.isClosed) return
    this.closeTutor()
    this.transport.close()
    this.onTransportClosed()
  }

  /** Called by the transport when the learner has joined and receives messages. */
  onLearnerReady(visitId: string) {
    clearTimeout(this.emptyTimer)
    if (visitId === this.announcedVisit) return
    this.announcedVisit = visitId
    Promise.resolve(this.tutor?.onLearnerJoined()).catch(console.error)
  }

  /** Called by the transport when the learner has left or their connection is lost. */
  onLearnerGone() {
    this.startEmptyTimer()
  }

  /** Called by the transport for each message from the learner. */
  async onMessage(payload: Uint8Array) {
    try {
      const { type, data } = JSON.parse(decoder.decode(payload))
      if (typeof type !== 'string') return
      logMessage({ conversation: this.conversationId, from: 'app', type, data })
      await this.tutor?.onMessage(type, data)
    } catch (error) {
      console.warn('[room] A message could not be read', error)
    }
  }

  /** Called by the transport when it has failed for good. */
  onTransportClosed() {
    this.isClosed = true
    clearTimeout(this.emptyTimer)
    this.closeTutor()
    this.onClosed()
  }

  private closeTutor() {
    const { tutor } = this
    this.tutor = undefined
    tutor?.onClosed()
  }

  private startEmptyTimer() {
    clearTimeout(this.emptyTimer)
    this.emptyTimer = setTimeout(() => {
      // The learner has left without a word, for example by closing the page.
      Promise.resolve(this.tutor?.onMessage('end_conversation', {})).catch(console.error)
      this.delete()
    }, EMPTY_ROOM_MS)
  }
}
