import type { SharedValue } from 'react-native-reanimated'
import type { Voice } from '@/core/constants'
import type { AnalyticsProperties } from '@/platform/analytics'
import type { ConversationStatus } from './conversationPhase'
import type { SendData, SessionInitializedPayload } from './roomMessages'
import type { BrimoMagnitudes } from './useBrimoMagnitudes'
import type { VoiceRoomClient } from './VoiceRoomClient'

/** Gives a voice-room token; called once the microphone may be used. */
export type TokenFetcher = () => Promise<string>

/** The one conversation of the new flow: what screens draw, and what they may do. */
export type ConversationApi = {
  livekit: VoiceRoomClient
  /** The agent's voice has arrived. */
  conversationReady: boolean
  status: ConversationStatus
  isListening: boolean
  /** The learner cut the tutor off, and has the turn. */
  interrupted: boolean

  /** The tutor's voice in four bands, low to high; loud speech sums to about 220. */
  brimoMagnitudes: BrimoMagnitudes
  /** The learner's loudness, 0 to 1. */
  userWaveIntensity: SharedValue<number>

  // The learner's turn
  autoListeningActive: boolean
  handleAutoSilence: () => Promise<void>
  serverTurnDetectionEnabled: boolean
  pushToTalkEnabled: boolean
  pushToTalkActive: boolean
  handlePushToTalkStart: () => Promise<void>
  handlePushToTalkEnd: () => Promise<void>
  submitTextTurn: (text: string) => Promise<void>
  hasSentFirstMessage: boolean

  // A text for the learner to say
  speakPromptText: string | undefined
  promptLanguage: string
  promptVoice: Voice
  setSpeakPromptText: (text: string | undefined) => void
  setPromptPlaying: (playing: boolean) => void

  // The tutor's turn
  /** A resume waits until the character is ready to speak. */
  awaitingResumeSpeaking: boolean
  pauseResponse: () => void
  resumeResponse: () => void
  interruptResponse: () => void
  cancelOngoingResponse: () => void
  handleInterruptTap: () => void
  requestRepeat: () => void
  requestExplain: () => { requestId: string; prevResponse: string }
  /** Holds the conversation; answers whether it is held. */
  park: () => boolean
  unpark: (aiResponds: boolean) => boolean

  subtitlesOpen: boolean
  openSubtitles: () => void
  closeSubtitles: () => void

  // Begin, join, end
  beginConversation: (options?: { preserveTranscript?: boolean }) => void
  connectWithToken: (fetchToken: TokenFetcher, fetchReconnectToken?: TokenFetcher) => Promise<void>
  setReconnectTokenFetcher: (fetchToken: TokenFetcher) => void
  retryReconnect: () => void
  /** Says goodbye, and leaves the room a little later. False when there was nothing to end. */
  beginEnd: () => boolean
  /** For a learner who is gone, or whose next talk may begin: the room is left this very moment. */
  endAtOnce: () => void

  sendData: SendData
  setMicEnabled: (enabled: boolean) => Promise<void>
  micPermissionPending: boolean
  resolveMicPermission: () => void
}

/** What the engine reports to its owner. */
export type ConversationEvents = {
  onConnected?: (payload: SessionInitializedPayload) => void
  onDataMessage?: (type: string, data: unknown) => void
  onAnalyticsEvent?: (event: string, properties: AnalyticsProperties) => void
}
