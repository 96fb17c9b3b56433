const { join } = require('node:path')
const OpusScript = require('opusscript')
const {
  MediaStream,
  MediaStreamTrack,
  RTCPeerConnection,
  RTCRtpCodecParameters,
  RtpHeader,
  RtpPacket,
} = require('werift')
const handshake = require(join(require.resolve('werift'), '../../../dtls/src/flight/server/flight2'))

// If the phone is slow to answer the sandbox's first message, the sandbox sends it again. A second answer would make the
// sandbox's `werift` report an error, and both sides would never hear each other.
const { flight2: answerHello } = handshake
handshake.flight2 = (transport, dtls, ...context) => {
  const isFirst = dtls.flight === 0
  return isFirst ? answerHello(transport, dtls, ...context) : () => {}
}

const FRAME_MS = 20
const SAMPLE_RATE = 48000
const SAMPLES_PER_FRAME = (SAMPLE_RATE * FRAME_MS) / 1000
const codecs = {
  audio: [new RTCRtpCodecParameters({ mimeType: 'audio/opus', clockRate: SAMPLE_RATE, channels: 2 })],
  video: [new RTCRtpCodecParameters({ mimeType: 'video/VP8', clockRate: 90000 })],
}

/** WebRTC for Node (`werift`), adapted to `livekit-client`. */
class PeerConnection extends RTCPeerConnection {
  constructor() {
    super({ bundlePolicy: 'max-bundle', iceServers: [], codecs })
    this.onTrack.subscribe((track) => {
      track._peerConnectionId = 0 // as on phones, only received tracks have one
      track.onReceiveRtp.subscribe(() => {
        heardAt = Date.now()
      })
    })
  }
  /** `werift` also counts transports that are unused because of bundling and never connect. */
  get iceConnectionState() {
    return this.connectionState === 'connected' ? 'connected' : super.iceConnectionState
  }
  async createOffer(options) {
    const { type, sdp } = await super.createOffer(options)
    this.offer = { type, sdp }
    return { ...this.offer }
  }
  /** `livekit-client` changes the text of its offer, but `werift` accepts only the original one. */
  setLocalDescription() {
    return super.setLocalDescription(this.offer)
  }
  /** Delivers messages as an `ArrayBuffer`, as phones do. */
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

const encoder = new OpusScript(SAMPLE_RATE, 1)
const toneOf = (amplitude) => Int16Array.from({ length: SAMPLES_PER_FRAME }, (_, at) => amplitude * Math.sin(at / 48))
const [silence, speech] = [toneOf(20), toneOf(8000)]
let sound = silence
let sentFrames = 0
/** When the latest sound of the tutor's voice arrived. */
let heardAt = 0

/** Sends a tone of `ms` milliseconds through the microphone. */
async function speak(ms) {
  sound = speech
  for (let sentMs = 0; sentMs < ms; sentMs += FRAME_MS) {
    sentFrames++
    const header = new RtpHeader({ sequenceNumber: sentFrames & 0xffff, timestamp: sentFrames * SAMPLES_PER_FRAME })
    const payload = Buffer.from(encoder.encode(Buffer.from(speech.buffer), SAMPLES_PER_FRAME))
    microphone?.writeRtp(new RtpPacket(header, payload))
    await new Promise((resolve) => setTimeout(resolve, FRAME_MS))
  }
  sound = silence
}

/**
 * Returns 10 ms of the current sound as 16-bit samples: the microphone's for the ID -1, otherwise a tone while the
 * tutor speaks. The tone has a gap in each second, as speech has, because the app takes an endless tone for noise.
 */
function currentSound(peerConnectionId) {
  const isSpeaking = Date.now() - heardAt < 5 * FRAME_MS && Date.now() % 1000 > 100
  const tutorSound = isSpeaking ? speech : silence
  const { buffer, byteLength } = peerConnectionId === -1 ? sound : tutorSound
  return Buffer.from(buffer, 0, byteLength / 2)
}

module.exports = { RTCPeerConnection: PeerConnection, MediaStream, MediaStreamTrack, getUserMedia, speak, currentSound }
