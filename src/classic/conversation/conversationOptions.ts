import type { Voice } from '@/core/constants'
import type { InsertVocabItem } from '@/core/records/vocabulary'
import type { AnalyticsProperties } from '@/platform/analytics'

/** Sent by the agent when the session starts. */
export type ClassicSessionInfo = {
  language: string
  voice: Voice
  /** In seconds. */
  timeLimit: number | null
  wordBank: InsertVocabItem[]
  objectiveId: number | null
}

export type ClassicConversationMode = 'session' | 'lesson' | 'roleplay'

export type ConversationResult = {
  /** In seconds. */
  duration: number
  spokenTurns: number
  /** Null if the agent never joined the room. */
  session: ClassicSessionInfo | null
  tutorWasVisible: boolean
}

export type EndCause = 'user_closed' | 'timer_expired' | 'objective_complete'

export type ClassicConversationOptions = {
  mode: ClassicConversationMode
  /**
   * Token for the voice room. `undefined`: the conversation is still being created. `null`: the token was lost in a
   * reload, so another one is fetched.
   */
  token: string | null | undefined
  /** Fetches another token for the same conversation. */
  getReconnectToken: () => Promise<{ token: string }>
  /** Called for messages that `useClassicConversation` does not handle. */
  onMessage: (type: string, data: unknown) => void
  report: (event: string, properties?: AnalyticsProperties) => void
  /** Called when the conversation starts to end, before `onEnded`. */
  onEndStarted: () => void
  onEnded: (result: ConversationResult) => void
}
