const OpusScript = require('opusscript')
const {
  MediaStream,
  MediaStreamTrack,
  RTCPeerConnection,
  RTCRtpCodecParameters,
  RtpHeader,
  RtpPacket,
} = require('werift')

const FRAME_MS = 20
const SAMPLES = 960
const codecs = {
  audio: [new RTCRtpCodecParameters({ mimeType: 'audio/opus', clockRate: 48000, channels: 2 })],
  video: [new RTCRtpCodecParameters({ mimeType: 'video/VP8', clockRate: 90000 })],
}

/** The phone's half of the voice room: WebRTC for Node, with what the room's client expects beyond it. */
class PeerConnection extends RTCPeerConnection {
  constructor() {
    super({ bundlePolicy: 'max-bundle', iceServers: [], codecs })
  }
  /** Also speaks of ways that the one for all has made needless. */
  get iceConnectionState() {
    return this.connectionState === 'connected' ? 'connected' : super.iceConnectionState
  }
  async createOffer(options) {
    const { type, sdp } = await super.createOffer(options)
    this.offer = { type, sdp }
    return { ...this.offer }
  }
  /** The client improves the text of its offer, which this connection doesn't allow. */
  setLocalDescription() {
    return super.setLocalDescription(this.offer)
  }
  createDataChannel(...settings) {
    const channel = super.createDataChannel(...settings)
    const set = (listener) => channel.onMessage.subscribe((bytes) => listener({ data: Uint8Array.from(bytes).buffer }))
    return Object.defineProperty(channel, 'onmessage', { set })
  }
}
const events = { addEventListener() {}, removeEventListener() {} }
Object.assign(MediaStream.prototype, events)
Object.assign(MediaStreamTrack.prototype, events, {
  getSettings: () => ({}),
  getConstraints: () => ({}),
  _setVolume() {},
})

let microphone
async function getUserMedia() {
  microphone = new MediaStreamTrack({ kind: 'audio', id: 'microphone' })
  return new MediaStream([microphone])
}

const encoder = new OpusScript(48000, 1)
const tone = (loudness) => Int16Array.from({ length: SAMPLES }, (_, at) => loudness * Math.sin(at / 48))
const [silence, speech] = [tone(20), tone(8000)]
let heard = silence
let sent = 0

/** The learner says something. */
async function speak(ms) {
  heard = speech
  for (const end = Date.now() + ms; Date.now() < end; ) {
    const header = new RtpHeader({ sequenceNumber: ++sent & 0xffff, timestamp: sent * SAMPLES })
    microphone?.writeRtp(new RtpPacket(header, Buffer.from(encoder.encode(Buffer.from(speech.buffer), SAMPLES))))
    await new Promise((resolve) => setTimeout(resolve, FRAME_MS))
  }
  heard = silence
}

/** What the microphone hears at this moment. */
const hear = () => Buffer.from(heard.buffer)

module.exports = { RTCPeerConnection: PeerConnection, MediaStream, MediaStreamTrack, getUserMedia, speak, hear }
