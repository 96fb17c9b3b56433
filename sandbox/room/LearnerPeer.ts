import {
  type MediaStreamTrack,
  type RTCDataChannel,
  RTCPeerConnection,
  RTCRtpCodecParameters,
  type RTCRtpTransceiver,
  RtpHeader,
  RtpPacket,
} from 'werift'

type LearnerPeerEvents = {
  /** The reliable data channel is open: messages reach the learner from now on. */
  open(): void
  data(packet: Uint8Array): void
  /** One Opus packet of the learner's microphone. */
  microphone(packet: Buffer): void
  /** The connection has failed or was closed by the other side. */
  lost(): void
}

const OPUS = new RTCRtpCodecParameters({ mimeType: 'audio/opus', clockRate: 48000, channels: 2 })
/** Nobody sends video, but the client's offer has sections for it, and each needs a codec. */
const VP8 = new RTCRtpCodecParameters({ mimeType: 'video/VP8', clockRate: 90000 })

/** The one WebRTC connection between a learner's device and the room. The device makes every offer. */
export class LearnerPeer {
  private readonly connection: RTCPeerConnection
  private readonly heardTracks = new Set<string>()
  private voice: RTCRtpTransceiver | undefined
  private reliable: RTCDataChannel | undefined
  private lastAnswer: Promise<unknown> = Promise.resolve()
  private sequence = 0

  private readonly events: LearnerPeerEvents
  /** "participant|track": how the client tells whose voice it hears. */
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
    this.connection.onTrack.subscribe((track) => this.hear(track))
    this.connection.connectionStateChange.subscribe((state) => {
      if (state === 'failed' || state === 'closed') events.lost()
    })
  }

  /** Answers one offer after the other: two at a time would mix up the negotiation. */
  answer(offer: string): Promise<string> {
    const answer = this.lastAnswer.then(() => this.negotiate(offer))
    this.lastAnswer = answer.catch(() => undefined)
    return answer
  }

  /** The section of the session description that carries the tutor's voice, if there is one yet. */
  get voiceSection() {
    return this.voice?.mid ?? undefined
  }

  addCandidate(init: { candidate: string; sdpMid?: string; sdpMLineIndex?: number }, address: string) {
    // Browsers hide their address behind a name that ends in .local.
    const candidate = init.candidate.replace(/\S+\.local/, address)
    this.connection.addIceCandidate({ ...init, candidate }).catch(() => undefined)
  }

  send(packet: Uint8Array) {
    if (this.reliable?.readyState === 'open') this.reliable.send(Buffer.from(packet))
  }

  sendVoice(frame: Buffer, timestamp: number, startsSpeech: boolean) {
    this.sequence = (this.sequence + 1) & 0xffff
    const header = new RtpHeader({
      sequenceNumber: this.sequence,
      timestamp: timestamp >>> 0,
      marker: startsSpeech,
    })
    this.voice?.sender.sendRtp(new RtpPacket(header, frame)).catch(() => undefined)
  }

  async close() {
    await this.connection.close().catch(() => undefined)
  }

  private async negotiate(offer: string) {
    for (const transceiver of this.connection.getTransceivers()) {
      // werift would otherwise give an unused section away when the microphone is published.
      if (transceiver.currentDirection === 'inactive') transceiver.setCurrentDirection(undefined)
    }
    await this.connection.setRemoteDescription({ type: 'offer', sdp: withOpenPorts(offer) })
    this.voice ??= this.takeVoiceSection()
    const answer = await this.connection.createAnswer()
    await this.connection.setLocalDescription(answer)
    const sdp = this.connection.localDescription?.sdp ?? answer.sdp
    return withOpenPorts(sdp)
  }

  /** The voice needs a section that the device only listens on; the microphone's may come first. */
  private takeVoiceSection() {
    const section = this.connection
      .getTransceivers()
      .find(({ kind, offerDirection }) => kind === 'audio' && offerDirection === 'sendonly')
    if (section) {
      section.sender.streamIds = [this.voiceStreamId]
      section.setDirection('sendonly')
    }
    return section
  }

  private addChannel(channel: RTCDataChannel) {
    channel.onMessage.subscribe((message) => {
      if (typeof message !== 'string') this.events.data(message)
    })
    if (channel.label !== '_reliable') return
    this.reliable = channel
    if (channel.readyState === 'open') this.events.open()
    else channel.stateChange.subscribe((state) => state === 'open' && this.events.open())
  }

  /** Every negotiation reports the track anew. */
  private hear(track: MediaStreamTrack) {
    if (track.kind !== 'audio' || this.heardTracks.has(track.uuid)) return
    this.heardTracks.add(track.uuid)
    track.onReceiveRtp.subscribe(({ payload }) => this.events.microphone(payload))
  }
}

/**
 * Port 0 would refuse a section for good. werift gives it to unused ones, on which the next offer would fail; Firefox
 * to all that share a line, the microphone's among them.
 */
function withOpenPorts(sdp: string) {
  return sdp.replaceAll(/^m=(audio|video) 0 /gm, 'm=$1 9 ')
}
