import type { LocalAudioTrack, RemoteAudioTrack, Room } from 'livekit-client'
import type { SendData, SubtitleChunk, VoiceRoomMessage } from './roomMessages'

type RoomConnectionState = 'disconnected' | 'connecting' | 'connected' | 'reconnecting' | 'signalReconnecting'

/** LiveKit's name for the reason, such as "ROOM_DELETED". */
type RoomDisconnectReason = string

export type VoiceRoomState = {
  /** The learner's microphone, once it is published. */
  localMicTrack: LocalAudioTrack | undefined
  /** The tutor's voice. Undefined until the tutor has joined. */
  agentAudioTrack: RemoteAudioTrack | undefined
  connectionState: RoomConnectionState
  /** Undefined unless the room was lost, or the tutor has left it. */
  disconnectReason: RoomDisconnectReason | undefined
  /** True while a phone call or another app uses the sound. */
  isInterrupted: boolean
}

export type VoiceRoomOperations = {
  /** Leaves the previous room, then joins another. `disconnect` cancels this, and the promise rejects. */
  connect: (token: string) => Promise<Room>
  /** Leaves the room, or cancels joining it. Never rejects. */
  disconnect: () => Promise<void>
  /** Stops LiveKit from reconnecting if the room is lost. */
  prepareForIntentionalDisconnect: () => void
  /** Does nothing unless the room is connected. */
  sendData: SendData
  onData: (listener: (message: VoiceRoomMessage) => void) => () => void
  /** Calls `handler` with each complete text of a topic. Register it before `connect`. */
  onTextStream: (topic: string, handler: TextStreamHandler) => () => void
  onSubtitleStream: (handler: (chunk: SubtitleChunk) => void) => () => void
  setMicEnabled: (enabled: boolean) => Promise<void>
  muteAgentAudio: (muted: boolean) => void
  /**
   * Returns whether the server reports that the tutor speaks. These reports come up to a second late. After a lost
   * connection, this may stay true.
   */
  isAgentSpeaking: () => boolean
  /** After this call, losing the room is not reported as an error. */
  expectEndDisconnect: () => void
  waitForRemoteParticipant: () => Promise<void>
  /**
   * The learner's speech since the microphone was last enabled, at most one minute. Empty without the option
   * `recordsLearner`. `playWebRTCRecordedAudio` plays it.
   */
  getUserAudioBase64: () => string
  clearUserAudio: () => void
}

export type TextStreamHandler = (text: string, attributes: Record<string, string>) => void

export type VoiceRoomClient = VoiceRoomState & VoiceRoomOperations
