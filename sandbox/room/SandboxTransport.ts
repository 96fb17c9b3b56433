/*
 * Serves a room's learner straight from this process, with a WebSocket for joining and a
 * `LearnerConnection` for audio and data. `enter` upgrades the socket and puts a new connection in
 * place of the old one. What the room sends goes to the current connection, and is dropped if
 * there is none. In the other direction, callbacks hand messages and decoded microphone audio to
 * the room. A late loss of a replaced connection does not count as the learner leaving.
 */
import { randomUUID } from 'node:crypto'
import { DataPacket, DataPacket_Kind, DisconnectReason } from '@livekit/protocol'
import { WebSocketServer } from 'ws'
import { ownAddresses } from '../ownAddresses.ts'
import { settings } from '../settings.ts'
import { LearnerConnection, TUTOR, type Visitor } from './LearnerConnection.ts'
import { readJoinRequest } from './signals.ts'
import type { RoomTransport, Visit, VoiceRoom } from './VoiceRoom.ts'
import { SPEECH_RATE } from './voice/samples.ts'
import { VoiceDecoder } from './voice/VoiceDecoder.ts'

type PacketValue = NonNullable<ConstructorParameters<typeof DataPacket>[0]>['value']

const MAX_SIGNAL_BYTES = 1024 * 1024
/**
 * `noServer` means that `enter` has to pass on each upgrade itself. A message above the limit of 1
 * MiB closes the socket.
 */
const sockets = new WebSocketServer({ noServer: true, maxPayload: MAX_SIGNAL_BYTES })

const encoder = new TextEncoder()

/** Connects a room with its learner directly: the sandbox itself acts as the LiveKit server. */
export class SandboxTransport implements RoomTransport {
  private readonly room: VoiceRoom
  private readonly microphoneDecoder = new VoiceDecoder(SPEECH_RATE)
  private connection: LearnerConnection | undefined
  private visitId: string | undefined

  constructor(room: VoiceRoom) {
    this.room = room
  }

  enter({ request, socket, head, identity, visitId }: Visit) {
    const { searchParams } = new URL(request.url ?? '/', 'http://room')
    // Read before the handshake, so that an error here reaches the caller while the socket can
    // still be refused with an HTTP status.
    const joinRequest = readJoinRequest(searchParams.get('join_request') ?? '')
    sockets.handleUpgrade(request, socket, head, (webSocket) => {
      // The same visit is a reconnect, so its old connection ends without a reason. The connection
      // of another visit is told that its identity has joined again.
      if (visitId === this.visitId) this.connection?.close()
      else this.connection?.dismiss(DisconnectReason.DUPLICATE_IDENTITY)
      this.visitId = visitId
      // IPv4 addresses can have the form `::ffff:192.168.0.2`.
      const address = request.socket.remoteAddress?.replace('::ffff:', '') ?? '127.0.0.1'
      // Must be stored before `join`, because the callbacks compare their connection with this
      // field.
      this.connection = this.connect({ identity, address }, visitId)
      this.connection.join(webSocket, `conversation-${this.room.conversationId}`, joinRequest)
    })
  }

  send(payload: Uint8Array) {
    this.sendPacket({ case: 'user', value: { payload, participantIdentity: TUTOR.identity } })
  }

  openTextStream(topic: string, attributes: Record<string, string>) {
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
      // The index counts from 0 in each stream: writing "a" and then "b" sends chunks 0 and 1,
      // tied to the header by `streamId`.
      write: (text: string) =>
        this.sendPacket({
          case: 'streamChunk',
          value: { streamId, chunkIndex: chunkIndex++, content: encoder.encode(text) },
        }),
      close: () => this.sendPacket({ case: 'streamTrailer', value: { streamId } }),
    }
  }

  sendVoice(packet: Buffer) {
    this.connection?.sendVoice(packet)
  }

  removeTutor() {
    this.connection?.removeTutor()
  }

  cut() {
    this.connection?.close()
  }

  close() {
    this.connection?.dismiss(DisconnectReason.ROOM_DELETED)
    // From here on, the callbacks that check for the current connection do nothing, so no packet
    // reaches the decoder after it is closed below.
    this.connection = undefined
    this.microphoneDecoder.close()
  }

  private connect(visitor: Visitor, visitId: string) {
    const ifCurrent = (callback: () => void) => () => {
      if (this.connection === connection) callback()
    }
    const connection: LearnerConnection = new LearnerConnection(visitor, findHostAddresses(), {
      onOpen: ifCurrent(() => this.room.onLearnerReady(visitId)),
      onData: (packet) => this.receive(packet),
      onMicrophone: (packet) => {
        // One decoder serves all connections of the room, and Opus decoding depends on earlier
        // packets, so those of a replaced connection must not mix in.
        if (this.connection === connection) this.room.tutor?.onMicrophone(this.microphoneDecoder.decode(packet))
      },
      onLeft: ifCurrent(() => {
        connection.close()
        this.room.onLearnerGone()
      }),
      onLost: ifCurrent(() => this.room.onLearnerGone()),
    })
    return connection
  }

  private receive(packet: Uint8Array) {
    try {
      const { value } = DataPacket.fromBinary(packet)
      if (value.case === 'user') this.room.onMessage(value.value.payload)
    } catch (error) {
      console.warn('[room] A packet could not be read', error)
    }
  }

  private sendPacket(value: PacketValue) {
    const packet = new DataPacket({ kind: DataPacket_Kind.RELIABLE, participantIdentity: TUTOR.identity, value })
    this.connection?.send(packet.toBinary())
  }
}

/** Phones need this machine's address in their network. */
const findHostAddresses = () => (settings.host === '127.0.0.1' ? ['127.0.0.1'] : ownAddresses())
