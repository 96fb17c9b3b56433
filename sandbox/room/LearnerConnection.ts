import { randomBytes } from 'node:crypto'
import {
  ClientConfigSetting,
  type DisconnectReason,
  type JoinRequest,
  LeaveRequest_Action,
  ParticipantInfo_State,
  SignalRequest,
  TrackSource,
  TrackType,
} from '@livekit/protocol'
import type { WebSocket } from 'ws'
import { LearnerPeer } from './LearnerPeer.ts'
import { sendSignal } from './signals.ts'

export const TUTOR = { identity: 'brimo', sid: 'PA_brimo', voiceSid: 'TR_brimo_voice' }

/** From protocol 18 on, both sides must create the data channels with fixed ids. */
const SERVER = { protocol: 17, version: '1.9.0' }

/** Interval in ms at which the room checks whether the tutor speaks. Like a real server, it reports that late. */
const SPEAKER_INTERVAL_MS = 400
/** The tutor counts as speaking if an interval has this many packets with speech. */
const MIN_SPEECH_PACKETS = 8
/** Smallest size in bytes of a packet with speech. Packets with silence are smaller. */
const MIN_SPEECH_BYTES = 60

export type Visitor = {
  identity: string
  /** IP address of the learner's device. */
  address: string
}

type LearnerConnectionEvents = {
  /** The data channel is open: messages now reach the learner. */
  onOpen(): void
  onData(packet: Uint8Array): void
  /** Receives one Opus packet. Not called while the microphone is muted. */
  onMicrophone(packet: Buffer): void
  /** The app has left the room. */
  onLeft(): void
  /** The connection is lost. The app may reconnect. */
  onLost(): void
}

/** A learner's device in the room: its signalling socket and its WebRTC connection. */
export class LearnerConnection {
  readonly sid = createSid('PA')
  private readonly peer: LearnerPeer
  private socket: WebSocket | undefined
  private isMuted = false
  private wantsVoice = true
  private speechPackets = 0
  private isTutorSpeaking = false
  private readonly speakerTimer = setInterval(() => this.reportSpeaker(), SPEAKER_INTERVAL_MS)
  private readonly visitor: Visitor
  private readonly events: LearnerConnectionEvents

  constructor(visitor: Visitor, hostAddresses: string[], events: LearnerConnectionEvents) {
    this.visitor = visitor
    this.events = events
    this.peer = new LearnerPeer(`${TUTOR.sid}|${TUTOR.voiceSid}`, hostAddresses, {
      onOpen: events.onOpen,
      onData: events.onData,
      onMicrophone: (packet) => {
        if (!this.isMuted) events.onMicrophone(packet)
      },
      onLost: events.onLost,
    })
  }

  join(socket: WebSocket, roomName: string, { publisherOffer }: JoinRequest) {
    this.listen(socket)
    sendSignal(socket, {
      case: 'join',
      value: {
        room: { sid: createSid('RM'), name: roomName },
        participant: {
          sid: this.sid,
          identity: this.visitor.identity,
          state: ParticipantInfo_State.ACTIVE,
          permission: { canPublish: true, canPublishData: true, canSubscribe: true },
        },
        otherParticipants: [describeTutor(ParticipantInfo_State.ACTIVE)],
        serverInfo: SERVER,
        subscriberPrimary: false,
        fastPublish: true,
        // Makes the client join again after a lost connection: a resumed connection may not receive anything.
        clientConfiguration: { resumeConnection: ClientConfigSetting.DISABLED },
        pingInterval: 10,
        pingTimeout: 30,
      },
    })
    if (publisherOffer) this.answer(publisherOffer)
  }

  send(packet: Uint8Array) {
    this.peer.send(packet)
  }

  sendVoice(packet: Buffer) {
    if (this.wantsVoice) this.peer.sendVoice(packet)
    if (packet.length >= MIN_SPEECH_BYTES) this.speechPackets++
  }

  removeTutor() {
    this.signal({
      case: 'update',
      value: { participants: [describeTutor(ParticipantInfo_State.DISCONNECTED)] },
    })
  }

  /** Disconnects the client for good: it will not reconnect. */
  dismiss(reason: DisconnectReason) {
    this.signal({ case: 'leave', value: { reason, action: LeaveRequest_Action.DISCONNECT } })
    this.close()
  }

  close() {
    clearInterval(this.speakerTimer)
    const socket = this.socket
    this.socket = undefined
    socket?.close(1000)
    void this.peer.close()
  }

  private reportSpeaker() {
    const active = this.speechPackets >= MIN_SPEECH_PACKETS
    this.speechPackets = 0
    if (active === this.isTutorSpeaking) return
    this.isTutorSpeaking = active
    this.signal({ case: 'speakersChanged', value: { speakers: [{ sid: TUTOR.sid, level: active ? 0.5 : 0, active }] } })
  }

  private signal(message: Parameters<typeof sendSignal>[1]) {
    if (this.socket) sendSignal(this.socket, message)
  }

  private listen(socket: WebSocket) {
    this.socket = socket
    socket.on('message', (data: Buffer, isBinary: boolean) => {
      if (!isBinary) return
      try {
        this.receive(data)
      } catch (error) {
        console.warn('[room] A signal could not be read', error)
      }
    })
    socket.on('close', () => this.events.onLost())
    socket.on('error', () => socket.terminate())
  }

  private receive(data: Buffer) {
    const { message } = SignalRequest.fromBinary(data)
    switch (message.case) {
      case 'offer':
        return this.answer(message.value)
      case 'trickle':
        return this.peer.addCandidate(JSON.parse(message.value.candidateInit), this.visitor.address)
      case 'addTrack':
        return this.publishMicrophone(message.value)
      case 'mute':
        this.isMuted = message.value.muted
        return
      case 'trackSetting':
        if (message.value.trackSids.includes(TUTOR.voiceSid)) this.wantsVoice = !message.value.disabled
        return
      case 'pingReq':
        return this.signal({
          case: 'pongResp',
          value: { lastPingTimestamp: message.value.timestamp, timestamp: BigInt(Date.now()) },
        })
      case 'leave':
        return this.events.onLeft()
    }
  }

  private publishMicrophone({ cid, name, muted }: { cid: string; name: string; muted: boolean }) {
    this.isMuted = muted
    const track = {
      sid: createSid('TR'),
      name,
      muted,
      type: TrackType.AUDIO,
      source: TrackSource.MICROPHONE,
      mimeType: 'audio/opus',
    }
    this.signal({ case: 'trackPublished', value: { cid, track } })
  }

  private async answer({ sdp, id }: { sdp: string; id: number }) {
    try {
      const answer = await this.peer.answer(sdp)
      const voiceSection = this.peer.voiceSection
      this.signal({
        case: 'answer',
        value: {
          type: 'answer',
          sdp: answer,
          id,
          midToTrackId: voiceSection ? { [voiceSection]: TUTOR.voiceSid } : {},
        },
      })
      // Phones offer no media section for the tutor's voice until the server asks for one.
      if (!voiceSection) this.signal({ case: 'mediaSectionsRequirement', value: { numAudios: 1 } })
    } catch (error) {
      console.warn('[room] An offer could not be answered', error)
      this.close()
    }
  }
}

/** Creates a LiveKit id. Its prefix marks it as the id of a participant, a track or a room. */
function createSid(kind: 'PA' | 'TR' | 'RM') {
  return `${kind}_${randomBytes(9).toString('base64url')}`
}

function describeTutor(state: ParticipantInfo_State) {
  const voice = {
    sid: TUTOR.voiceSid,
    name: 'voice',
    type: TrackType.AUDIO,
    source: TrackSource.MICROPHONE,
    mimeType: 'audio/opus',
    stream: 'voice',
  }
  return { identity: TUTOR.identity, sid: TUTOR.sid, name: 'Brimo', state, kind: 4, tracks: [voice] }
}
