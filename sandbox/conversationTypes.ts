export type ConversationKind =
  'session' | 'free_chat' | 'calibration' | 'onboarding' | 'roleplay' | 'lesson' | 'vocab_practice'

export type TranscriptEntry = {
  id: string
  role: 'user' | 'assistant'
  transcript?: string
  feedback?: { show_correction: boolean; improved_response: string | null; explanation: string | null }
}

export type ConversationDetails = {
  /** Subject of a lesson. */
  goal?: string
  overview?: string[]
  additionalInstructions?: string
  /** The two roles and the setting of a roleplay. */
  userRole?: string
  aiRole?: string
  scenario?: string
  /** What the learner wants to change in a calibration, such as "adjust_goals". */
  intent?: string
  /** True for an onboarding in which an existing learner adds a language. */
  addsLanguage?: boolean
}

export type Conversation = {
  id: number
  kind: ConversationKind
  learnerId: string
  learnerName: string | null
  language: string
  nativeLanguage: string
  level: number
  voice: 'sage' | 'verse' | 'coral' | 'ash'
  /** True if the tutor detects the end of the learner's turn, without a button. */
  handsFree: boolean
  title: string | null
  objective: { id: number; title: string; emoji: string } | null
  details: ConversationDetails
  transcript: TranscriptEntry[]
  status: 'created' | 'ended'
  duration: number | null
}
