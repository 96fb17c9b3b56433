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

export const STREAK_MILESTONES = [7, 30, 50, 100, 125, 225, 275, 300, 365] as const

/** Bands of known words: from `min`, up to but without `max`. */
export const VOCAB_CEFR_LEVELS = [
  { level: 'A1', min: 0, max: 500 },
  { level: 'A2', min: 500, max: 1000 },
  { level: 'B1', min: 1000, max: 1500 },
  { level: 'B2', min: 1500, max: 4000 },
  { level: 'C1', min: 4000, max: 10000 },
  { level: 'C2', min: 10000, max: Infinity },
] as const

export const DISABLED_OPACITY = 0.5
export const FADE_ANIMATION_DURATION = 300

export const MAX_RECONNECT_ATTEMPTS = 1

/** 0 for the lowest level, 1 for the highest. */
export function getLevelProgress(level: number) {
  return (level - 1) / 4
}
