import { randomUUID } from 'node:crypto'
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

export type PacketValue = NonNullable<ConstructorParameters<typeof DataPacket>[0]>['value']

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
  protected token: string | undefined
  protected isAnnounced = false
  protected emptyTimer: ReturnType<typeof setTimeout> | undefined

  constructor(conversationId: number, hostAddresses: string[], onClosed: () => void) {
    this.conversationId = conversationId
    this.hostAddresses = hostAddresses
    this.onClosed = onClosed
    this.startEmptyTimer()
  }

  enter(socket: WebSocket, visitor: Visitor & { token: string }, request: JoinRequest) {
    const { token } = visitor
    clearTimeout(this.emptyTimer)
    // The same token means that the learner has reconnected, which the tutor does not notice. A new one starts a new
    // visit.
    if (token === this.token) this.connection?.close()
    else {
      this.connection?.dismiss(DisconnectReason.DUPLICATE_IDENTITY)
      this.isAnnounced = false
    }
    this.token = token
    const connection = this.connect(visitor)
    this.connection = connection
    connection.join(socket, `conversation-${this.conversationId}`, request)
  }

  /** Sends a message once. If the learner's connection is lost at that moment, so is the message. */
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
    const connection: LearnerConnection = new LearnerConnection(visitor, this.hostAddresses, {
      onOpen: ifCurrent(() => this.announceLearner()),
      onData: (packet) => this.receive(packet),
      onMicrophone: (packet) => this.tutor?.onMicrophone(packet),
      onLeft: ifCurrent(() => {
        connection.close()
        this.startEmptyTimer()
      }),
      onLost: ifCurrent(() => this.startEmptyTimer()),
    })
    return connection
  }

  protected announceLearner() {
    if (this.isAnnounced) return
    this.isAnnounced = true
    Promise.resolve(this.tutor?.onLearnerJoined()).catch(console.error)
  }

  protected startEmptyTimer() {
    clearTimeout(this.emptyTimer)
    this.emptyTimer = setTimeout(() => this.delete(), EMPTY_ROOM_MS)
  }

  protected async receive(bytes: Uint8Array) {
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

  protected sendPacket(value: PacketValue) {
    const packet = new DataPacket({
      kind: DataPacket_Kind.RELIABLE,
      participantIdentity: TUTOR.identity,
      value,
    })
    this.connection?.send(packet.toBinary())
  }
}
