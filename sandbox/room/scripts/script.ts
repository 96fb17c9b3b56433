import type { Conversation } from '../../conversations.ts'

/** The languages that the local tutor has scripts in. English doubles as the translation. */
export const SCRIPT_LANGUAGES = ['en', 'es', 'fr', 'de', 'it', 'pt', 'ko'] as const
export type ScriptLanguage = (typeof SCRIPT_LANGUAGES)[number]

/** The same words in every language. */
export type Phrase = Record<ScriptLanguage, string>

export type Line = {
  tutor: Phrase
  /** What a learner would answer: shown as a tip, and taken as said when they have spoken. */
  learner: Phrase
}

/** A small situation to talk through: as an objective, a lesson or a roleplay. */
export type Scene = {
  /** Words in titles, goals and scenarios that this scene suits. */
  fits: RegExp
  lines: Line[]
}

/** A data message to the app. */
export type Signal = {
  type: string
  data?: unknown
}

export interface Reply extends Line {
  /** Sent while the tutor is heard. */
  signals?: Signal[]
  /** The tutor ends the conversation with it. */
  isLast?: boolean
}

/** What a message of the app leads to. */
export type Effect = {
  signals?: Signal[]
  reply?: Reply
  /** The tutor goes on with this conversation in the same room. */
  next?: Conversation
}

/** One kind of conversation: what the tutor says, and when. */
export type Script = {
  /** The language that is spoken. */
  language: ScriptLanguage
  /** With it, the answer to each line is shown to the learner. */
  tip?: 'lesson_tip' | 'session_tip'
  /** The tutor's first words; without them the tutor waits. */
  open(): Reply | null
  /** `turn` counts the learner's turns from 1. */
  answer(said: string, turn: number): Reply
  /** Messages that only this kind of conversation has. */
  receive?(type: string, data: unknown): Promise<Effect> | Effect
}
