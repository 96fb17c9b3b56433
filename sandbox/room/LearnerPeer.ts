import {
  type MediaStreamTrack,
  type RTCDataChannel,
  RTCPeerConnection,
  RTCRtpCodecParameters,
  type RTCRtpTransceiver,
  RtpHeader,
  RtpPacket,
} from 'werift'

const PACKET_MS = 20
/** Silence in ms after which the next packet starts a new speech. */
const MIN_PAUSE_MS = 200
/** RTP timestamps of Opus always count at 48 kHz, whatever the sample rate. */
const TICKS_PER_MS = 48

type LearnerPeerEvents = {
  /** The reliable data channel is open: messages now reach the learner. */
  onOpen(): void
  onData(packet: Uint8Array): void
  /** Receives one Opus packet from the learner's microphone. */
  onMicrophone(packet: Buffer): void
  /** The connection has failed or was closed. */
  onLost(): void
}

const OPUS = new RTCRtpCodecParameters({ mimeType: 'audio/opus', clockRate: 48000, channels: 2 })
/** No video is sent, but the client's offer contains video sections, and each needs a codec. */
const VP8 = new RTCRtpCodecParameters({ mimeType: 'video/VP8', clockRate: 90000 })

/** The WebRTC connection between a learner's device and the room. The device makes every offer. */
export class LearnerPeer {
  private readonly connection: RTCPeerConnection
  private readonly subscribedTracks = new Set<string>()
  private voiceTransceiver: RTCRtpTransceiver | undefined
  private reliableChannel: RTCDataChannel | undefined
  private lastAnswer: Promise<unknown> = Promise.resolve()
  private sequence = 0
  private timestamp = 0
  private lastSentAt = 0

  private readonly events: LearnerPeerEvents
  /** Format: "participantSid|trackSid". The client uses it to assign the audio to the tutor. */
  private readonly voiceStreamId: string

  constructor(voiceStreamId: string, hostAddresses: string[], events: LearnerPeerEvents) {
    this.voiceStreamId = voiceStreamId
    this.events = events
    this.connection = new RTCPeerConnection({
      iceServers: [],
      iceAdditionalHostAddresses: hostAddresses,
      codecs: { audio: [OPUS], video: [VP8] },
    })
    this.connection.onDataChannel.subscribe((channel) => this.addChannel(channel))
    this.connection.onTrack.subscribe((track) => this.subscribeTo(track))
    this.connection.connectionStateChange.subscribe((state) => {
      if (state === 'failed' || state === 'closed') events.onLost()
    })
  }

  /** Answers offers one after the other, because parallel negotiations would fail. */
  answer(offer: string): Promise<string> {
    const answer = this.lastAnswer.then(() => this.negotiate(offer))
    this.lastAnswer = answer.catch(() => undefined)
    return answer
  }

  /** Id (`mid`) of the media section that carries the tutor's voice, if there is one yet. */
  get voiceSection() {
    return this.voiceTransceiver?.mid ?? undefined
  }

  addCandidate(init: { candidate: string; sdpMid?: string; sdpMLineIndex?: number }, address: string) {
    // Browsers replace their IP address by a random `.local` name, which cannot be resolved here.
    const candidate = init.candidate.replace(/\S+\.local/, address)
    this.connection.addIceCandidate({ ...init, candidate }).catch(() => undefined)
  }

  send(packet: Uint8Array) {
    if (this.reliableChannel?.readyState === 'open') this.reliableChannel.send(Buffer.from(packet))
  }

  sendVoice(packet: Buffer) {
    const now = performance.now()
    const pauseMs = Math.round((now - this.lastSentAt) / PACKET_MS) * PACKET_MS
    const startsSpeech = pauseMs > MIN_PAUSE_MS
    this.lastSentAt = now
    this.timestamp += TICKS_PER_MS * (startsSpeech ? pauseMs : PACKET_MS)
    this.sequence = (this.sequence + 1) & 0xffff
    const header = new RtpHeader({
      sequenceNumber: this.sequence,
      timestamp: this.timestamp >>> 0,
      marker: startsSpeech,
    })
    this.voiceTransceiver?.sender.sendRtp(new RtpPacket(header, packet)).catch(() => undefined)
  }

  async close() {
    await this.connection.close().catch(() => undefined)
  }

  private async negotiate(offer: string) {
    for (const transceiver of this.connection.getTransceivers()) {
      // werift reuses inactive sections for new transceivers, which would break publishing the microphone.
      if (transceiver.currentDirection === 'inactive') transceiver.setCurrentDirection(undefined)
    }
    await this.connection.setRemoteDescription({ type: 'offer', sdp: withOpenPorts(offer) })
    this.voiceTransceiver ??= this.findVoiceTransceiver()
    const answer = await this.connection.createAnswer()
    await this.connection.setLocalDescription(answer)
    const sdp = this.connection.localDescription?.sdp ?? answer.sdp
    return withOpenPorts(sdp)
  }

  /** Returns the audio transceiver on which the device only receives. The first one may belong to the microphone. */
  private findVoiceTransceiver() {
    const transceiver = this.connection
      .getTransceivers()
      .find(({ kind, offerDirection }) => kind === 'audio' && offerDirection === 'sendonly')
    if (transceiver) {
      transceiver.sender.streamIds = [this.voiceStreamId]
      transceiver.setDirection('sendonly')
    }
    return transceiver
  }

  private addChannel(channel: RTCDataChannel) {
    channel.onMessage.subscribe((message) => {
      if (typeof message !== 'string') this.events.onData(message)
    })
    if (channel.label !== '_reliable') return
    this.reliableChannel = channel
    if (channel.readyState === 'open') this.events.onOpen()
    else channel.stateChange.subscribe((state) => state === 'open' && this.events.onOpen())
  }

  /** Subscribes to each track once, because every negotiation reports it again. */
  private subscribeTo(track: MediaStreamTrack) {
    if (track.kind !== 'audio' || this.subscribedTracks.has(track.uuid)) return
    this.subscribedTracks.add(track.uuid)
    track.onReceiveRtp.subscribe(({ payload }) => this.events.onMicrophone(payload))
  }
}

/**
 * Replaces port 0, which disables a media section permanently.
 * werift sets it for unused sections, and the next offer would then fail. Firefox sets it for all sections that share
 * a connection, including the microphone's.
 */
function withOpenPorts(sdp: string) {
  return sdp.replaceAll(/^m=(audio|video) 0 /gm, 'm=$1 9 ')
}
