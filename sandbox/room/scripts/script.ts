import type { Conversation } from '../../conversationTypes.ts'

/** Languages in which the tutor has scripts. The English texts also serve as translations. */
export type ScriptLanguage = 'en' | 'es' | 'fr' | 'de' | 'it' | 'pt' | 'ko'

/** The same text in every script language. */
export type Phrase = Record<ScriptLanguage, string>

export type Line = {
  tutor: Phrase
  /** Scripted answer: shown as a tip, and written into the transcript when the learner has spoken. */
  learner: Phrase
}

/** Creates a line from texts such as "¿Qué tal? | Muy bien.": what the tutor says, and the scripted answer. */
export function line(texts: Record<ScriptLanguage, `${string} | ${string}`>): Line {
  const part = (index: 0 | 1) =>
    Object.fromEntries(Object.entries(texts).map(([language, text]) => [language, text.split(' | ')[index]])) as Phrase
  return { tutor: part(0), learner: part(1) }
}

/** Creates a line that the tutor says in the learner's native language: English or Spanish. */
export const nativeLine = ({ en, es }: Pick<Parameters<typeof line>[0], 'en' | 'es'>) =>
  line({ en, es, fr: en, de: en, it: en, pt: en, ko: en })

/** A short dialogue, for objectives, lessons and roleplays. */
export type Scene = {
  /** Matches the titles, goals and scenarios that this scene is suitable for. */
  fits: RegExp
  lines: Line[]
}

/** A data message from the tutor to the app. */
export type ScriptedMessage = {
  type: string
  data?: unknown
}

export interface Reply extends Line {
  /** Sent just before the voice. */
  messages?: ScriptedMessage[]
  /** The tutor ends the conversation after this reply. */
  isLast?: boolean
}

/** What the tutor does after a message from the app. */
export type Effect = {
  messages?: ScriptedMessage[]
  reply?: Reply
  /** Continues with this conversation in the same room. */
  next?: Conversation
}

/** What the tutor says in one kind of conversation. */
export type Script = {
  language: ScriptLanguage
  /** Message type for sending the app the scripted answer to each line. Without it, there are no tips. */
  tip?: 'lesson_tip' | 'session_tip'
  /** Returns the tutor's first reply, or null if the tutor waits for the app. */
  open(): Reply | null
  /** `turn` counts the learner's turns, from 1. */
  answer(said: string, turn: number): Reply
  /** Handles messages that only this kind of conversation uses. */
  receive?(type: string, data: unknown): Promise<Effect> | Effect
}
