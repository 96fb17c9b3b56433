/** Learner levels, lowest first. Learners have one level for each language that they learn. */
export const LEVELS = [1, 2, 3, 4, 5] as const
export type Level = (typeof LEVELS)[number]

export const VOICES = ['sage', 'verse', 'coral', 'ash'] as const
export type Voice = (typeof VOICES)[number]

export const TEACHING_STYLES = ['encouraging', 'balanced', 'strict'] as const

export const CONVO_TYPES = {
  ROLEPLAY: 'roleplay',
  LESSON: 'lesson',
  /** The talk for an objective of the plan. */
  SESSION: 'session',
  FREE_CHAT: 'free_chat',
  CALIBRATION: 'calibration',
  ONBOARDING: 'onboarding',
} as const
export type ConvoType = (typeof CONVO_TYPES)[keyof typeof CONVO_TYPES]

/** The kinds of talk about a chosen topic or scenario. */
export const CHAT_TYPES = { ROLEPLAY: 'roleplay', LESSON: 'lesson' } as const
export type ChatType = (typeof CHAT_TYPES)[keyof typeof CHAT_TYPES]

export const VOCAB_PRACTICE_TYPES = { PRACTICE: 'vocab_practice', REVIEW: 'vocab_review' } as const
export type VocabPracticeType = (typeof VOCAB_PRACTICE_TYPES)[keyof typeof VOCAB_PRACTICE_TYPES]

/** Converts a level to a number from 0 (lowest level) to 1 (highest level). */
export function getLevelProgress(level: number) {
  return (level - 1) / 4
}
