import type { RemoteTrackPublication, Room } from 'livekit-client'
import { createStore } from 'zustand'
import { tokenUpdateManager } from '@/core/backend'
import { createListeners } from '@/core/listeners'
import { captureError, captureWarning } from '@/core/report'
import { settings } from '@/core/settings'
import { wait } from '@/core/waiting'
import { enterAudioMode, INTERRUPTIONS_END_SESSION } from '@/platform/sound/audioSession'
import {
  loadVoiceRoomSdk,
  startAudioSession,
  startTrackPlayback,
  stopTrackPlayback,
} from '@/platform/sound/voiceRoomSdk'
import { holdSound, releaseSound } from '../playback/soundUsers'
import { LearnerMicrophone } from './LearnerMicrophone'
import { InterruptAwareReconnectPolicy } from './reconnectPolicy'
import { type SendData, type VoiceRoomMessage, VoiceRoomMessageSchema } from './roomMessages'
import { TextStreams } from './TextStreams'
import type { TextStreamHandler, VoiceRoomOperations, VoiceRoomState } from './VoiceRoomClient'

type Sdk = Awaited<ReturnType<typeof loadVoiceRoomSdk>>

const NO_ROOM: VoiceRoomState = {
  localMicTrack: undefined,
  agentAudioTrack: undefined,
  connectionState: 'disconnected',
  disconnectReason: undefined,
  isInterrupted: false,
}

/** Joins and leaves LiveKit rooms, and exchanges sound and messages with the tutor in them. */
export class VoiceRoom implements VoiceRoomOperations {
  readonly state = createStore<VoiceRoomState>(() => NO_ROOM)

  private room: Room | undefined
  private agentPublication: RemoteTrackPublication | undefined
  /** The time from `connect` to `disconnect`. */
  private visit = { isOver: true }
  private joining: Promise<unknown> = Promise.resolve()
  private leaving = Promise.resolve()
  private isEndExpected = false
  private lastSentAt = 0
  private stopTokenUpdates = () => {}

  private readonly reconnectPolicy = new InterruptAwareReconnectPolicy()
  private readonly microphone = new LearnerMicrophone()
  private readonly streams = new TextStreams()
  private readonly messages = createListeners<[message: VoiceRoomMessage]>('[useLiveKit] Data listener failed')

  constructor({ recordsLearner = false } = {}) {
    this.microphone.isRecorded = recordsLearner
  }

  connect = (token: string) => {
    void this.disconnect()
    const visit = { isOver: false }
    this.visit = visit
    const joined = this.join(token, visit)
    this.joining = joined
    return joined
  }

  private async join(token: string, visit: { isOver: boolean }) {
    await this.leaving
    holdSound(this)
    this.isEndExpected = false
    this.state.setState({ connectionState: 'connecting' })
    this.reconnectPolicy.setInterrupted(false)

    const [sdk] = await Promise.all([loadVoiceRoomSdk(), startAudioSession()])
    if (visit.isOver) throw new Error('[useLiveKit] left before the room was created')
    const room = new sdk.Room({ ...ROOM_OPTIONS, reconnectPolicy: this.reconnectPolicy })
    this.room = room
    this.addRoomListeners(room, sdk)
    this.streams.install(room)

    const published = this.publishMicrophone(room, sdk)
    published.catch(() => {}) // prevents an unhandled rejection if `connect` fails first
    await room.connect(settings.voiceRoomAddress, token)

    this.stopTokenUpdates = tokenUpdateManager.subscribe((refreshed) => {
      this.sendData('token_update', { token: refreshed })
    })
    try {
      await enterAudioMode('livekit')
      this.state.setState({ localMicTrack: await published })
    } catch (error) {
      // Without a microphone the talk would be one-way, so leave the room.
      await this.leaveRoom()
      throw error
    } finally {
      room.localParticipant.setTrackSubscriptionPermissions(true)
    }
    return room
  }

  /** Opens the microphone while the room is connecting, and publishes it before the media connection is complete. */
  private async publishMicrophone(room: Room, sdk: Sdk) {
    const roomLost = rejectWhenLost(room, sdk)
    roomLost.catch(() => {}) // prevents an unhandled rejection if the microphone fails first
    const signalConnected = new Promise<void>((resolve) => {
      room.once(sdk.RoomEvent.SignalConnected, () => {
        // Transmit nothing until the microphone is muted or unmuted as requested. `join` allows it after that.
        room.localParticipant.setTrackSubscriptionPermissions(false)
        resolve()
      })
    })
    const track = await sdk.createLocalAudioTrack(MICROPHONE)
    await this.microphone.publish(room, track, { signalConnected, roomLost })
    return track
  }

  private addRoomListeners(room: Room, { RoomEvent, Track, DisconnectReason }: Sdk) {
    const { setState } = this.state
    const reportMissingTutor = () => {
      const isAlone = room.state === 'connected' && room.remoteParticipants.size === 0
      if (isAlone && room === this.room) setState({ disconnectReason: 'UNKNOWN_REASON' })
    }
    const connected = new Promise<void>((resolve) => room.once(RoomEvent.Connected, () => resolve()))
    room
      .on(RoomEvent.ConnectionStateChanged, (connectionState) => setState({ connectionState }))
      .on(RoomEvent.Disconnected, (code = DisconnectReason.UNKNOWN_REASON) => {
        if (room !== this.room) return // the app has left the room
        const reason = DisconnectReason[code]
        setState({ connectionState: 'disconnected', disconnectReason: reason })
        if (code !== DisconnectReason.CLIENT_INITIATED && !this.isEndExpected) {
          captureError('[useLiveKit] LiveKit disconnected', undefined, { reason })
        }
      })
      .on(RoomEvent.ParticipantDisconnected, async () => {
        // When LiveKit reconnects, it first removes all participants and only then changes `room.state`. Wait for
        // that, so that it is not mistaken for the tutor leaving.
        await Promise.resolve()
        reportMissingTutor()
      })
      .on(RoomEvent.ParticipantConnected, () => setState({ disconnectReason: undefined })) // another tutor has come
      .on(RoomEvent.Reconnected, () => {
        setState({ connectionState: 'connected', disconnectReason: undefined })
        this.streams.install(room)
        setTimeout(reportMissingTutor, MAX_WAIT_FOR_TUTOR_MS) // it may have left while the connection was lost
      })
      .on(RoomEvent.DataReceived, async (payload, _participant, _kind, _topic, _encryption, senderIdentity) => {
        await connected // the first messages arrive earlier, when the app cannot answer them yet
        // Ignore messages of the server itself, and those that arrive while the app is leaving the room. Don't check
        // `_participant`: it is undefined for the first messages of a tutor who has just joined.
        if (senderIdentity && room === this.room) this.receive(payload)
      })
      .on(RoomEvent.TrackSubscribed, (track, publication) => {
        if (track.kind !== Track.Kind.Audio) return
        startTrackPlayback(track)
        this.agentPublication = publication
        setState({ agentAudioTrack: track as VoiceRoomState['agentAudioTrack'] })
      })
      .on(RoomEvent.TrackUnsubscribed, (track) => {
        if (track.kind !== Track.Kind.Audio) return
        stopTrackPlayback(track)
        if (track !== this.state.getState().agentAudioTrack) return // another tutor has replaced this one
        this.agentPublication = undefined
        setState({ agentAudioTrack: undefined })
      })
  }

  private receive(payload: Uint8Array) {
    try {
      const message = VoiceRoomMessageSchema.parse(JSON.parse(new TextDecoder().decode(payload)))
      this.messages.notify(message)
    } catch (error) {
      captureError('[useLiveKit] Failed to parse data message', error)
    }
  }

  setMicEnabled = this.microphone.setEnabled
  reopenMicrophone = this.microphone.reopen
  getUserAudioBase64 = this.microphone.getRecording
  clearUserAudio = this.microphone.clearRecording

  disconnect = () => {
    if (!this.visit.isOver) {
      this.visit.isOver = true
      this.leaving = this.leave(this.joining)
    }
    return this.leaving
  }

  private async leave(joining: Promise<unknown>) {
    this.reconnectPolicy.setInterrupted(true)
    // This also cancels a join. On a dead line, it would otherwise take half a minute, with the microphone open.
    await this.leaveRoom()
    await joining.catch(() => {})
    this.reset()
    await releaseSound(this).catch((error) => captureWarning('[useLiveKit] Failed to end the audio session', error))
  }

  private async leaveRoom() {
    const { room } = this
    if (!room) return
    this.room = undefined
    this.stopTokenUpdates()
    this.streams.uninstall(room)
    // Wait until the last message has been sent. It may be `end_conversation`. Otherwise don't even wait for 0 ms:
    // timers stop in the background on Android, where the app may have to leave the room.
    const remainingMs = this.lastSentAt + SENDING_MS - Date.now()
    if (room.state === 'connected' && remainingMs > 0) await wait(remainingMs)
    await room.disconnect().catch(() => {})
    room.removeAllListeners()
  }

  private reset() {
    this.agentPublication = undefined
    this.microphone.end()
    this.state.setState(NO_ROOM)
  }

  prepareForIntentionalDisconnect = () => this.reconnectPolicy.setInterrupted(true)

  expectEndDisconnect = () => {
    this.isEndExpected = true
  }

  sendData: SendData = (type, data?) => {
    if (this.room?.state !== 'connected') return
    const message = new TextEncoder().encode(JSON.stringify({ type, data }))
    this.lastSentAt = Date.now()
    this.room.localParticipant.publishData(message, { reliable: true }).catch((error) => {
      captureWarning('[useLiveKit] Failed to send data message', error, { type })
    })
  }

  onData = this.messages.subscribe

  onTextStream = (topic: string, handler: TextStreamHandler) => {
    this.streams.setHandler(topic, handler)
    return () => this.streams.removeHandler(topic, handler, this.room)
  }

  onSubtitleStream: VoiceRoomOperations['onSubtitleStream'] = (handler) => this.streams.setSubtitleHandler(handler)

  muteAgentAudio = (muted: boolean) => {
    this.state.getState().agentAudioTrack?.setVolume(muted ? 0 : 1)
    this.agentPublication?.setEnabled(!muted)
  }

  isAgentSpeaking = () => [...(this.room?.remoteParticipants.values() ?? [])].some(({ isSpeaking }) => isSpeaking)

  waitForRemoteParticipant = async () => {
    const { room } = this
    if (!room) throw new Error('[useLiveKit] no active room')
    const { RoomEvent } = await loadVoiceRoomSdk()
    if (room.remoteParticipants.size > 0) return
    await new Promise<void>((resolve, reject) => {
      room.once(RoomEvent.ParticipantConnected, () => resolve())
      room.once(RoomEvent.Disconnected, () => reject(new Error('[useLiveKit] room disconnected before agent joined')))
    })
  }

  /** Restores the sound, which the app may have lost in the background. */
  resumeAfterBackground = () => {
    if (!this.room) return
    this.setInterrupted(false)
    if (this.room.state !== 'connected') return
    this.muteAgentAudio(false)
    this.restartAudioSession()
  }

  /** Mutes the tutor and stops reconnecting while a phone call or another app uses the sound. */
  handleInterruption = (event: { type: 'began' | 'ended'; shouldResume: boolean }) => {
    if (!this.room) return
    this.setInterrupted(event.type === 'began')
    if (event.type === 'began') this.muteAgentAudio(true)
    else if (event.shouldResume) {
      this.muteAgentAudio(false)
      if (INTERRUPTIONS_END_SESSION) this.restartAudioSession()
    }
  }

  private setInterrupted(isInterrupted: boolean) {
    this.reconnectPolicy.setInterrupted(isInterrupted)
    this.state.setState({ isInterrupted })
  }

  private restartAudioSession() {
    Promise.all([startAudioSession(), enterAudioMode('livekit')]).catch((error) => {
      captureWarning('[useLiveKit] Failed to restart the audio session', error)
    })
  }
}

async function rejectWhenLost(room: Room, { RoomEvent }: Sdk): Promise<never> {
  await new Promise((resolve) => room.once(RoomEvent.Disconnected, resolve))
  throw new Error('[useLiveKit] room lost while the microphone joined it')
}

const SENDING_MS = 200
const MAX_WAIT_FOR_TUTOR_MS = 15_000

const MICROPHONE = { echoCancellation: true, noiseSuppression: true, autoGainControl: true }
const ROOM_OPTIONS = { adaptiveStream: false, dynacast: false, audioCaptureDefaults: MICROPHONE }
