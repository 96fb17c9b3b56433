import type { Duplex } from 'node:stream'
import { setTimeout as wait } from 'node:timers/promises'
import {
  AudioFrame,
  AudioSource,
  AudioStream,
  ConnectionState,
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
import { settings } from '../settings.ts'
import { TUTOR } from './LearnerConnection.ts'
import { createRoomToken } from './token.ts'
import { forwardUpgrade } from './upgrades.ts'
import type { RoomTransport, Visit, VoiceRoom } from './VoiceRoom.ts'
import { SPEECH_RATE } from './voice/samples.ts'
import { VoiceDecoder } from './voice/VoiceDecoder.ts'

const serverAddress = new URL(settings.liveKitAddress.replace(/^ws/, 'http'))

/**
 * Connects a room with its learner through a real LiveKit server. The tutor joins that server as a participant. The
 * learner's device does the same: the sandbox only forwards its WebSocket, so the app needs no other address.
 */
export class LiveKitTransport implements RoomTransport {
  private readonly room: VoiceRoom
  private readonly learnerId: string
  private readonly tutorToken: Promise<string>
  private readonly server = new Room()
  private readonly voice = new AudioSource(SPEECH_RATE, 1)
  private readonly voiceTrack = LocalAudioTrack.createAudioTrack('voice', this.voice)
  private readonly voiceDecoder = new VoiceDecoder(SPEECH_RATE)
  private lastTask: Promise<unknown>
  private isReleased = false
  private learnerSocket: Duplex | undefined

  constructor(room: VoiceRoom, conversation: { id: number; learnerId: string }) {
    const { learnerId } = conversation
    this.room = room
    this.learnerId = learnerId
    this.tutorToken = createRoomToken(conversation, TUTOR.identity)
    this.server
      .on(RoomEvent.ParticipantConnected, (participant) => this.welcome(participant).catch(console.warn))
      .on(RoomEvent.ParticipantDisconnected, ({ identity }) => identity === learnerId && room.onLearnerGone())
      .on(RoomEvent.TrackSubscribed, (track, _, { identity }) => {
        if (identity === learnerId) this.listen(track).catch(console.warn)
      })
      .on(RoomEvent.DataReceived, (payload, sender) => sender?.identity === learnerId && room.onMessage(payload))
      .on(RoomEvent.Disconnected, () => this.release())
    this.lastTask = this.join().catch(async (error) => {
      // If the server refuses the token, the error's message contains it.
      const reason = String(error).replace(await this.tutorToken, '…')
      console.error(`[room] The tutor could not join ${settings.liveKitAddress}. ${reason}`)
      this.release()
    })
  }

  enter(visit: Visit) {
    this.learnerSocket = visit.socket
    forwardUpgrade(visit, serverAddress)
  }

  send(payload: Uint8Array) {
    this.run((tutor) => tutor.publishData(payload, { reliable: true }))
  }

  openTextStream(topic: string, attributes: Record<string, string>) {
    let writer: TextStreamWriter | undefined
    this.run(async (tutor) => {
      writer = await tutor.streamText({ topic, attributes })
    })
    return {
      write: (text: string) => this.run(() => writer?.write(text)),
      close: () => this.run(() => writer?.close()),
    }
  }

  sendVoice(packet: Buffer) {
    if (this.isReleased) return
    // `AudioFrame` reads the whole memory of its samples, so copy them into memory of their own.
    const samples = new Int16Array(Uint8Array.from(this.voiceDecoder.decode(packet)).buffer)
    this.voice.captureFrame(new AudioFrame(samples, SPEECH_RATE, 1, samples.length)).catch(() => undefined)
  }

  removeTutor() {
    this.run(() => this.server.disconnect())
  }

  /** The learner's client then opens another WebSocket and resumes its connection. */
  cut() {
    this.learnerSocket?.destroy()
  }

  close() {
    this.run(async (tutor) => {
      // Without this, the library keeps the voice's thread after the room was deleted. Skip it while reconnecting: the
      // call would never return, and the library would keep all later events in memory.
      const isReconnecting = this.server.connectionState === ConnectionState.CONN_RECONNECTING
      if (!isReconnecting) await tutor.unpublishTrack(this.voiceTrack.sid ?? '').catch(console.warn)
      await this.request('DeleteRoom')
      await this.server.disconnect() // while reconnecting, the tutor would open the room again
    })
  }

  private async join() {
    await this.server.connect(settings.liveKitAddress, await this.tutorToken)
    const options = new TrackPublishOptions({ source: TrackSource.SOURCE_MICROPHONE })
    await this.server.localParticipant?.publishTrack(this.voiceTrack, options)
    for (const participant of this.server.remoteParticipants.values()) this.welcome(participant).catch(console.warn)
  }

  /** Messages are lost until the learner is active. On a slow connection, that is some seconds after joining. */
  private async welcome(participant: RemoteParticipant) {
    const { identity, metadata } = participant
    if (identity !== this.learnerId) return
    while (this.server.remoteParticipants.get(identity) === participant) {
      const { state } = await this.request('GetParticipant', { identity })
      if (state === 'ACTIVE') return this.room.onLearnerReady(metadata)
      await wait(200)
    }
  }

  /** Calls the server's API, for this room. */
  private async request(method: 'DeleteRoom' | 'GetParticipant', parameters: { identity?: string } = {}) {
    const response = await fetch(new URL(`/twirp/livekit.RoomService/${method}`, serverAddress), {
      method: 'POST',
      headers: { Authorization: `Bearer ${await this.tutorToken}`, 'Content-Type': 'application/json' },
      body: JSON.stringify({ room: this.server.name, ...parameters }),
    })
    return (await response.json()) as { state?: string }
  }

  private async listen(track: RemoteTrack) {
    for await (const { data } of new AudioStream(track, { sampleRate: SPEECH_RATE, numChannels: 1, frameSizeMs: 20 })) {
      this.room.tutor?.onMicrophone(Buffer.from(data.buffer))
    }
  }

  /** Runs one task after the other, because the app depends on the order of the messages. */
  private run(task: (tutor: LocalParticipant) => Promise<void> | undefined) {
    this.lastTask = this.lastTask
      .then(() => {
        const { isConnected, localParticipant } = this.server
        if (isConnected && localParticipant) return task(localParticipant)
      })
      .catch((error) => this.server.isConnected && console.warn('[room] A message could not be sent', error))
  }

  /** Closes the room, and frees what was allocated outside JavaScript. */
  private release() {
    if (this.isReleased) return
    this.isReleased = true
    this.room.onTransportClosed()
    this.server.disconnect().catch(console.warn)
    this.voiceDecoder.close()
    this.voiceTrack.close().catch(console.warn)
  }
}
