import type { Voice } from '@/core/constants'
import type { InsertVocabItem } from '@/core/records/vocabulary'
import type { AnalyticsProperties } from '@/platform/analytics'

/** What the agent tells when it is there. */
export type ClassicSessionInfo = {
  language: string
  voice: Voice
  /** In seconds. */
  timeLimit: number | null
  wordBank: InsertVocabItem[]
  objectiveId: number | null
}

export type ClassicConversationType = 'session' | 'lesson' | 'roleplay'

export type ConversationResult = {
  /** In seconds. */
  duration: number
  spokenTurns: number
  /** Absent when the agent never came. */
  session: ClassicSessionInfo | null
  tutorWasVisible: boolean
}

export type EndCause = 'user_closed' | 'timer_expired' | 'objective_complete'

export type ClassicConversationOptions = {
  type: ClassicConversationType
  /** Token for the voice room. `undefined`: not created yet. `null`: lost in a reload, so another one is fetched. */
  token: string | null | undefined
  /** Fetches another token for the same conversation. */
  getReconnectToken: () => Promise<{ token: string }>
  /** Messages that the conversation has no use for itself. */
  onMessage: (type: string, data: unknown) => void
  report: (event: string, properties?: AnalyticsProperties) => void
  /** Called when the app ends the conversation, not when the agent does. */
  onEndStarted: () => void
  onEnded: (result: ConversationResult) => void
}
