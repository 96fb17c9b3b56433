import type { ConversationClient } from '@/core/api/conversations'
import type { Voice } from '@/core/constants'
import type { ConversationInitialization } from '@/core/records/conversation'
import type { AnalyticsProperties } from '@/platform/services/analytics'

/** Sent by the agent when the session starts. */
export type ClassicSessionInfo = {
  language: string
  voice: Voice
  /** In seconds. */
  timeLimit: number | null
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
  /** Undefined while the server is still creating the conversation. */
  created: ConversationInitialization | undefined
  /** Returns a new room token, to join the room again after the connection was lost. */
  connect: (id: number, client: ConversationClient) => Promise<{ token: string }>
  /** Called for messages that `useClassicConversation` does not handle. */
  onMessage?: (type: string, data: unknown) => void
  report: (event: string, properties: AnalyticsProperties) => void
  onEnded: (result: ConversationResult) => void
}
