/** Learner levels, lowest first. A learner has one level in each learned language. */
export const LEVELS = [1, 2, 3, 4, 5] as const
export type Level = (typeof LEVELS)[number]

export const VOICES = ['sage', 'verse', 'coral', 'ash'] as const
export type Voice = (typeof VOICES)[number]

export const TEACHING_STYLES = ['encouraging', 'balanced', 'strict'] as const

export const CONVO_TYPES = {
  ROLEPLAY: 'roleplay',
  LESSON: 'lesson',
  /** The conversation for an objective of the plan. */
  SESSION: 'session',
  FREE_CHAT: 'free_chat',
  CALIBRATION: 'calibration',
  ONBOARDING: 'onboarding',
} as const
export type ConvoType = (typeof CONVO_TYPES)[keyof typeof CONVO_TYPES]

/** The conversations that a learner's topic or a chosen scenario starts. */
export const CHAT_TYPES = { ROLEPLAY: 'roleplay', LESSON: 'lesson' } as const
export type ChatType = (typeof CHAT_TYPES)[keyof typeof CHAT_TYPES]

export const VOCAB_PRACTICE_TYPES = { PRACTICE: 'vocab_practice', REVIEW: 'vocab_review' } as const
export type VocabPracticeType = (typeof VOCAB_PRACTICE_TYPES)[keyof typeof VOCAB_PRACTICE_TYPES]

/** 0 for the lowest level, 1 for the highest. */
export function getLevelProgress(level: number) {
  return (level - 1) / 4
}
