import type { LocalAudioTrack, RemoteAudioTrack, Room } from 'livekit-client'
import type { SendData, SubtitleChunk, VoiceRoomMessage } from './roomMessages'

type RoomConnectionState = 'disconnected' | 'connecting' | 'connected' | 'reconnecting' | 'signalReconnecting'

/** Why a room was lost, by the names of the room's server ("ROOM_DELETED", "CLIENT_INITIATED", …). */
type RoomDisconnectReason = string

export type VoiceRoomState = {
  /** The learner's published microphone. */
  localMicTrack: LocalAudioTrack | undefined
  /** The tutor's voice. Its presence is the sign that the agent is there. */
  agentAudioTrack: RemoteAudioTrack | undefined
  connectionState: RoomConnectionState
  /** Absent while all is well. */
  disconnectReason: RoomDisconnectReason | undefined
  agentSpeaking: boolean
}

export type VoiceRoomOperations = {
  connect: (token: string) => Promise<Room>
  disconnect: () => Promise<void>
  /** From now on a lost room is not retried. */
  prepareForIntentionalDisconnect: () => void
  /** Dropped without notice unless the room is connected. */
  sendData: SendData
  onData: (listener: (message: VoiceRoomMessage) => void) => () => void
  /** Whole text streams of one topic. Register before `connect`. */
  onTextStream: (topic: string, handler: TextStreamHandler) => () => void
  onSubtitleStream: (handler: (chunk: SubtitleChunk) => void) => () => void
  setMicEnabled: (enabled: boolean) => Promise<void>
  muteAgentAudio: (muted: boolean) => void
  /** The next loss of the room is no error. */
  expectEndDisconnect: () => void
  waitForRemoteParticipant: () => Promise<void>
  /** What the learner said since the microphone was last enabled, for `playWebRTCRecordedAudio`. */
  getUserAudioBase64: () => string
  clearUserAudio: () => void
}

export type TextStreamHandler = (text: string, attributes: Record<string, string>) => void

export type VoiceRoomClient = VoiceRoomState & VoiceRoomOperations
