import { randomUUID } from 'node:crypto'
import { setTimeout as wait } from 'node:timers/promises'
import { DataPacket, DataPacket_Kind, DisconnectReason, type JoinRequest } from '@livekit/protocol'
import type { WebSocket } from 'ws'
import { LearnerConnection, TUTOR, type Visitor } from './LearnerConnection.ts'
import { logMessage } from './messageLog.ts'

/** Reacts to the learner in the room. Implemented by `Tutor` and `VocabCoach`. */
export type RoomTutor = {
  /** The learner has joined and receives messages. Not called again when they reconnect with the same token. */
  onLearnerJoined(): unknown
  onMessage(type: string, data: unknown): unknown
  onMicrophone(packet: Buffer): void
  /** The room was deleted, or the tutor dismissed. */
  onClosed(): void
}

type PacketValue = NonNullable<ConstructorParameters<typeof DataPacket>[0]>['value']

/** Time in ms after which the tutor starts, even if the client never reports that it has joined. */
const MAX_JOIN_MS = 1500
/** Time in ms until a reconnected learner counts as present. The client reports "reconnecting" for at least 2 s. */
const RECONNECT_MS = 2200
/** Time in ms for which a room stays open without a learner. */
const EMPTY_ROOM_MS = 60_000

const encoder = new TextEncoder()
const decoder = new TextDecoder('utf-8', { fatal: true })

/** The room of one conversation, with a learner and a tutor. The tutor runs in this process. */
export class VoiceRoom {
  readonly conversationId: number
  tutor: RoomTutor | undefined
  private readonly hostAddresses: string[]
  private readonly onClosed: () => void
  private connection: LearnerConnection | undefined
  private token: string | undefined
  private isOpen = false
  private hasJoined = false
  private isAnnounced = false
  private presentFrom = 0
  private emptyTimer: ReturnType<typeof setTimeout> | undefined

  constructor(conversationId: number, hostAddresses: string[], onClosed: () => void) {
    this.conversationId = conversationId
    this.hostAddresses = hostAddresses
    this.onClosed = onClosed
    this.startEmptyTimer()
  }

  /** True if the learner receives what is sent now. */
  get isLearnerPresent() {
    return this.isOpen && this.isAnnounced && Date.now() >= this.presentFrom
  }

  enter(socket: WebSocket, visitor: Visitor & { token: string }, request: JoinRequest) {
    const { token } = visitor
    clearTimeout(this.emptyTimer)
    // The same token means that the learner has reconnected, so the tutor continues. A new token is a new visit.
    if (token === this.token) {
      this.connection?.close()
      this.presentFrom = Date.now() + RECONNECT_MS
    } else {
      this.connection?.dismiss(DisconnectReason.DUPLICATE_IDENTITY)
      this.isAnnounced = false
      this.presentFrom = 0
    }
    this.token = token
    this.isOpen = false
    this.hasJoined = false
    const connection = this.connect(visitor)
    this.connection = connection
    connection.join(socket, `conversation-${this.conversationId}`, request)
  }

  async whenLearnerPresent() {
    while (this.tutor && !this.isLearnerPresent) await wait(100)
  }

  send(type: string, data?: unknown) {
    logMessage({ conversation: this.conversationId, from: 'agent', type, data })
    const payload = encoder.encode(JSON.stringify({ type, data }))
    this.sendPacket({ case: 'user', value: { payload, participantIdentity: TUTOR.identity } })
  }

  /** Opens a text stream, which the app can read while it is being written. */
  openTextStream(topic: string, attributes: Record<string, string> = {}) {
    const streamId = randomUUID()
    let chunkIndex = 0n
    this.sendPacket({
      case: 'streamHeader',
      value: {
        streamId,
        topic,
        attributes,
        mimeType: 'text/plain',
        timestamp: BigInt(Date.now()),
        contentHeader: { case: 'textHeader', value: {} },
      },
    })
    return {
      write: (text: string) =>
        this.sendPacket({
          case: 'streamChunk',
          value: { streamId, chunkIndex: chunkIndex++, content: encoder.encode(text) },
        }),
      close: () => this.sendPacket({ case: 'streamTrailer', value: { streamId } }),
    }
  }

  /** Uses the data channel, like `send`, so that the app receives both in the right order. */
  setTutorSpeaking(isSpeaking: boolean) {
    const speakers = isSpeaking ? [{ sid: TUTOR.sid, level: 0.5, active: true }] : []
    this.sendPacket({ case: 'speaker', value: { speakers } })
  }

  sendVoice(frame: Buffer, timestamp: number, startsSpeech: boolean) {
    this.connection?.sendVoice(frame, timestamp, startsSpeech)
  }

  /** Removes the tutor, but leaves the learner in the room. */
  dismissTutor() {
    this.connection?.removeTutor()
    this.closeTutor()
  }

  /** Closes the connection without notice, like a network failure. */
  cutConnection() {
    this.connection?.close()
  }

  delete(reason = DisconnectReason.ROOM_DELETED) {
    clearTimeout(this.emptyTimer)
    this.connection?.dismiss(reason)
    this.connection = undefined
    this.isOpen = false
    this.closeTutor()
    this.onClosed()
  }

  private closeTutor() {
    const { tutor } = this
    this.tutor = undefined
    tutor?.onClosed()
  }

  private connect(visitor: Visitor) {
    const ifCurrent = (callback: () => void) => () => {
      if (this.connection === connection) callback()
    }
    const onJoined = ifCurrent(() => {
      this.hasJoined = true
      this.announceLearner()
    })
    const connection: LearnerConnection = new LearnerConnection(visitor, this.hostAddresses, {
      onOpen: ifCurrent(() => {
        this.isOpen = true
        this.announceLearner()
        setTimeout(onJoined, MAX_JOIN_MS)
      }),
      onJoined,
      onData: (packet) => this.receive(packet),
      onMicrophone: (packet) => this.tutor?.onMicrophone(packet),
      onLeft: ifCurrent(() => {
        connection.close()
        this.onLearnerLost()
      }),
      onLost: ifCurrent(() => this.onLearnerLost()),
    })
    return connection
  }

  private announceLearner() {
    if (!this.isOpen || !this.hasJoined || this.isAnnounced) return
    this.isAnnounced = true
    Promise.resolve(this.tutor?.onLearnerJoined()).catch(console.error)
  }

  private onLearnerLost() {
    this.isOpen = false
    this.startEmptyTimer()
  }

  private startEmptyTimer() {
    clearTimeout(this.emptyTimer)
    this.emptyTimer = setTimeout(() => this.delete(), EMPTY_ROOM_MS)
  }

  private async receive(bytes: Uint8Array) {
    try {
      const { value } = DataPacket.fromBinary(bytes)
      if (value.case !== 'user') return
      const { type, data } = JSON.parse(decoder.decode(value.value.payload))
      if (typeof type !== 'string') return
      logMessage({ conversation: this.conversationId, from: 'app', type, data })
      await this.tutor?.onMessage(type, data)
    } catch (error) {
      console.warn('[room] A message could not be read', error)
    }
  }

  private sendPacket(value: PacketValue) {
    const packet = new DataPacket({
      kind: DataPacket_Kind.RELIABLE,
      participantIdentity: TUTOR.identity,
      value,
    })
    this.connection?.send(packet.toBinary())
  }
}
