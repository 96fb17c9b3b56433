/*
 * Runs a conversation's room on a LiveKit server, where the tutor is one participant and the
 * learner another. The constructor registers the handlers and starts joining without waiting for
 * it. The tutor's Opus packets are decoded into samples for a published track, and the learner's
 * track is encoded back into Opus packets. Messages and text streams share one promise chain, so
 * they leave in the order of the calls. Losing the connection ends the room and frees both codecs.
 */
import { randomUUID } from 'node:crypto'
import { DataPacket } from '@livekit/protocol'
import {
  AudioFrame,
  AudioSource,
  AudioStream,
  LocalAudioTrack,
  type LocalParticipant,
  type RemoteParticipant,
  type RemoteTrack,
  Room,
  RoomEvent,
  type TextStreamWriter,
  TrackPublishOptions,
  TrackSource,
} from '@livekit/rtc-node'
import { SignJWT } from 'jose'
import OpusEncoder from 'opusscript'
import { fail } from '../httpErrors.ts'
import { settings } from '../settings.ts'
import { TUTOR } from './LearnerConnection.ts'
import { type PacketValue, VoiceRoom } from './VoiceRoom.ts'
import { SPEECH_RATE } from './voice/samples.ts'
import { VoiceDecoder } from './voice/VoiceDecoder.ts'

/** Part of every room's name, because several sandboxes can use the same server. */
const SANDBOX_ID = randomUUID().slice(0, 8)

/** Creates a token for the room of a conversation. The default key is that of `livekit-server --dev`. */
export function createToken(identity: string, conversationId: number) {
  const { LIVEKIT_API_KEY = 'devkey', LIVEKIT_API_SECRET = 'secret' } = process.env
  const room = `conversation-${conversationId}-${SANDBOX_ID}`
  // Both sides may join, but `roomCreate`, which the DeleteRoom request needs, is granted to the
  // tutor alone.
  const video = { room, roomJoin: true, roomCreate: identity === TUTOR.identity }
  return new SignJWT({ video, metadata: randomUUID() })
    .setProtectedHeader({ alg: 'HS256' })
    .setIssuer(LIVEKIT_API_KEY)
    .setSubject(identity)
    .setExpirationTime('1 day')
    .sign(new TextEncoder().encode(LIVEKIT_API_SECRET))
}

/** A room on a real LiveKit server. The tutor joins it as a participant, like the learner. */
export class LiveKitRoom extends VoiceRoom {
  private readonly room = new Room()
  private readonly voice = new AudioSource(SPEECH_RATE, 1)
  private readonly decoder = new VoiceDecoder(SPEECH_RATE)
  private readonly encoder = new OpusEncoder(SPEECH_RATE, 1)
  /**
   * This initializer runs after `super()` has returned, so the conversation's id is set. The token
   * is signed once, and both `join` and `deleteOnServer` wait for the same promise.
   */
  private readonly tutorToken = createToken(TUTOR.identity, this.conversationId)
  private lastSent: Promise<unknown> = Promise.resolve()

  constructor(conversationId: number, onClosed: () => void) {
    super(conversationId, [], onClosed)
    this.room
      .on(RoomEvent.ParticipantConnected, (learner) => this.receiveLearner(learner))
      .on(RoomEvent.ParticipantDisconnected, () => this.startEmptyTimer())
      .on(RoomEvent.TrackSubscribed, (track) => this.listen(track).catch(console.warn))
      .on(RoomEvent.DataReceived, (payload) =>
        this.receive(new DataPacket({ value: { case: 'user', value: { payload } } }).toBinary()),
      )
      .on(RoomEvent.Disconnected, () => {
        // Calls the base class, because this class's own `delete` would also ask the server to
        // delete the room.
        super.delete()
        this.decoder.close()
        this.encoder.delete()
      })
    this.join().catch((error) => {
      console.error('[room] The tutor could not join', error)
      super.delete()
    })
  }

  override openTextStream(topic: string, attributes: Record<string, string> = {}) {
    let writer: TextStreamWriter | undefined
    this.sendNext(async (tutor) => {
      writer = await tutor.streamText({ topic, attributes })
    })
    return {
      // The writer is set by a task queued before this one. If opening the stream failed, it stays
      // undefined and the text is dropped.
      write: (text: string) => this.sendNext(() => writer?.write(text)),
      close: () => this.sendNext(() => writer?.close()),
    }
  }

  override sendVoice(packet: Buffer) {
    const samples = this.decoder.decode(packet)
    // The decoder returns bytes, two per sample: 960 bytes make 480 samples. The offset and length
    // below limit the view to this packet, because a buffer may share its memory with others.
    const frame = AudioFrame.create(SPEECH_RATE, 1, samples.length / 2)
    frame.data.set(new Int16Array(samples.buffer, samples.byteOffset, samples.length / 2))
    this.voice.captureFrame(frame).catch(() => undefined)
  }

  override dismissTutor() {
    this.room.disconnect().catch(console.warn)
  }

  override cutConnection() {
    fail(501, 'Only connections to the sandbox’s own rooms can be cut')
  }

  override delete() {
    super.delete()
    this.deleteOnServer().catch(console.warn)
  }

  private async deleteOnServer() {
    await fetch(`${settings.liveKitAddress?.replace('ws', 'http')}/twirp/livekit.RoomService/DeleteRoom`, {
      method: 'POST',
      headers: { Authorization: `Bearer ${await this.tutorToken}`, 'Content-Type': 'application/json' },
      body: JSON.stringify({ room: this.room.name }),
    })
  }

  /** Sends messages only. The server itself tells the learner who is speaking. */
  protected override sendPacket(packet: PacketValue) {
    if (packet?.case !== 'user') return
    const { payload = new Uint8Array() } = packet.value
    this.sendNext((tutor) => tutor.publishData(payload, { reliable: true }))
  }

  /** Sends one thing after the other, because the app depends on their order. */
  private sendNext(send: (tutor: LocalParticipant) => Promise<void> | undefined) {
    // The `catch` keeps the chain usable, so the next task still runs after a failed one. A task
    // is skipped while there is no local participant. Once the tutor is gone, failures are not
    // logged.
    this.lastSent = this.lastSent
      .then(() => this.room.localParticipant && send(this.room.localParticipant))
      .catch((error) => this.tutor && console.warn('[room] A message could not be sent', error))
  }

  private async join() {
    await this.room.connect(settings.liveKitAddress ?? '', await this.tutorToken)
    const microphone = new TrackPublishOptions({ source: TrackSource.SOURCE_MICROPHONE })
    await this.room.localParticipant?.publishTrack(LocalAudioTrack.createAudioTrack('voice', this.voice), microphone)
    // Learners who were in the room before the tutor raise no `ParticipantConnected` event, so
    // they are received here.
    for (const learner of this.room.remoteParticipants.values()) this.receiveLearner(learner)
  }

  private receiveLearner({ metadata }: RemoteParticipant) {
    clearTimeout(this.emptyTimer)
    // Each token has other metadata. A learner who comes back with the same token has only reconnected.
    if (metadata !== this.token) this.isAnnounced = false
    this.token = metadata
    this.announceLearner()
  }

  private async listen(track: RemoteTrack) {
    // The speech detector expects packets of 20 ms.
    for await (const { data } of new AudioStream(track, { sampleRate: SPEECH_RATE, numChannels: 1, frameSizeMs: 20 })) {
      // The encoder takes bytes but counts samples: for 480 samples, the buffer has 960 bytes and
      // the second argument is 480.
      this.tutor?.onMicrophone(this.encoder.encode(Buffer.from(data.buffer), data.length))
    }
  }
}
