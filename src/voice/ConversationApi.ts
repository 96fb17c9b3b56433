import type { SharedValue } from 'react-native-reanimated'
import type { Voice } from '@/core/constants'
import type { AnalyticsProperties } from '@/platform/services/analytics'
import type { SendData } from './room/roomMessages'
import type { VoiceRoomClient } from './room/VoiceRoomClient'
import type { ConversationStatus } from './turns/conversationPhase'
import type { BrimoMagnitudes } from './tutor/useBrimoMagnitudes'

/** Returns a token for the voice room. Called once the microphone may be used. */
export type TokenFetcher = () => Promise<string>

/** What screens can show and do in a conversation. `useConversation` returns it. */
export type ConversationApi = {
  livekit: VoiceRoomClient
  /** True once the tutor's voice track has arrived. */
  conversationReady: boolean
  status: ConversationStatus
  isListening: boolean
  /** The learner has interrupted the tutor and may speak now. */
  interrupted: boolean
  /** The app is playing a sound, so the microphone must be closed. */
  promptPlaying: boolean

  /** The tutor's voice in four frequency bands, lowest first. Loud speech reaches about 220 in each. */
  brimoMagnitudes: BrimoMagnitudes
  /** Volume of the learner's voice, from 0 to 1. */
  userWaveIntensity: SharedValue<number>

  // State and functions for the learner's turn:
  autoListeningActive: boolean
  handleAutoSilence: () => Promise<void>
  serverTurnDetectionEnabled: boolean
  pushToTalkEnabled: boolean
  pushToTalkActive: boolean
  handlePushToTalkStart: () => Promise<void>
  handlePushToTalkEnd: () => Promise<void>
  submitTextTurn: (text: string) => Promise<void>
  hasSentFirstMessage: boolean

  // State and functions for a text that the learner should say:
  speakPromptText: string | undefined
  promptLanguage: string
  promptVoice: Voice
  setSpeakPromptText: (text: string | undefined) => void

  // State and functions for the tutor's turn:
  /** True after `resumeResponse`, until the character is ready to speak. */
  awaitingResumeSpeaking: boolean
  pauseResponse: () => void
  resumeResponse: () => void
  interruptResponse: () => void
  cancelOngoingResponse: () => void
  handleInterruptTap: () => void
  requestRepeat: () => void
  requestExplain: () => { requestId: string; prevResponse: string }
  /**
   * Holds the conversation until `unpark`. Returns false if that is impossible, because the tutor is speaking or
   * thinking.
   */
  park: () => boolean
  /** `tutorAnswers`: the tutor speaks next. Otherwise the learner does. */
  unpark: (options: { tutorAnswers: boolean }) => boolean
  /** Informs the tutor that the learner has declined its proposal. If the room is lost, does so when it is back. */
  declineProposal: (data?: Record<string, never>) => void

  subtitlesOpen: boolean
  openSubtitles: () => void
  closeSubtitles: () => void

  // Functions that begin, join and end a conversation:
  beginConversation: (options?: { preserveTranscript?: boolean }) => void
  connectWithToken: (fetchToken: TokenFetcher, fetchReconnectToken?: TokenFetcher) => Promise<void>
  setReconnectTokenFetcher: (fetchToken: TokenFetcher) => void
  retryReconnect: () => void
  /** Ends the conversation, and leaves the room some seconds later. Returns false if there was no conversation. */
  beginEnd: () => boolean
  /** Ends the conversation and leaves the room immediately, for example when the screen unmounts. */
  endAndLeaveRoom: () => void

  sendData: SendData
  setMicEnabled: (enabled: boolean) => Promise<void>
  micPermissionPending: boolean
  resolveMicPermission: () => void
}

/** Callbacks of the conversation engine. */
export type ConversationEvents = {
  onDataMessage: (type: string, data: unknown) => void
  onAnalyticsEvent: (event: string, properties: AnalyticsProperties) => void
}
