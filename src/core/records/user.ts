/*
 * Describes the learner's account, languages, streak, practices and preferences as the app
 * exchanges them with its servers, together with small language services such as translation. The
 * types are inferred from the schemas, so the check at runtime and the compiler agree. Larger
 * schemas reuse smaller ones, for example the level and the preferences of a language.
 */
import { z } from 'zod'
import { LEVELS, TEACHING_STYLES, VOICES } from '../constants'

/**
 * Accepts only the numbers themselves: 3 passes, "3" fails. For servers that send text, use
 * `numberEnum`.
 */
export const LevelSchema = z.literal(LEVELS)

/** A number that the app shows without its decimals, for example a score. */
export const RoundedNumberSchema = z.number().transform(Math.round)

/** Accepts the listed numbers, also as text ("3" becomes 3), because some servers send text. */
export function numberEnum<const Allowed extends readonly number[]>(allowed: Allowed) {
  // For the levels, this ends in "1, 2, 3, 4, 5".
  const error = `Invalid enum value. Expected one of: ${allowed.join(', ')}`
  // The conversion must come before the comparison: "3" becomes 3 and then matches. 6 fails the
  // comparison with the message above, while "three" becomes NaN and fails before it. Null and
  // empty text convert to 0, so they pass only if 0 is allowed.
  return z.coerce.number().pipe(z.literal(allowed, { error }))
}

/**
 * Nullable fields must be present, even if null. Only `appsflyer_id` may also be missing.
 */
export const UserSchema = z.object({
  id: z.string(),
  created_at: z.string(),
  email: z.string(),
  full_name: z.string().nullable(),
  /** The name of a language, such as "Spanish". */
  native_language: z.string().nullable(),
  timezone: z.string().nullable(),
  convo_tutorial: z.boolean(),
  show_lesson_tip: z.boolean(),
  display_name: z.string().nullable(),
  appsflyer_id: z.string().nullish(),
})
export type User = z.infer<typeof UserSchema>

/** A language that the learner studies: a row of `user_languages`. */
export const UserLanguageSchema = z.object({
  language: z.string(),
  level: LevelSchema,
  is_active: z.boolean(),
  goal: z.string().nullable(),
})
export type UserLanguage = z.infer<typeof UserLanguageSchema>

/** `practiced_day` is a date such as "2025-03-07". */
export const PracticedDaySchema = z.object({ practiced_day: z.string() })

export const NotificationSettingsSchema = z.object({
  enabled: z.boolean(),
  smart_scheduling: z.boolean(),
  /** A time such as "17:00". */
  preferred_time: z.string().nullable(),
})
export type NotificationSettings = z.infer<typeof NotificationSettingsSchema>

export const ActiveLanguageSchema = z.object({ language: z.string(), level: LevelSchema })

export const CheckStreakResponseSchema = z.object({
  streak: z.number(),
  hasPracticedToday: z.boolean(),
  streakWasBroken: z.boolean(),
  streakExpiresAt: z.string().nullable(),
})

/** A finished practice, which counts for the streak. */
export const PracticeSchema = z.object({
  type: z.enum(['roleplay', 'lesson', 'session', 'free_chat', 'vocab_practice', 'vocab_review']),
  language: z.string(),
  /** In whole seconds. */
  duration: z.number(),
  timezone: z.string(),
  practiceData: z.union([z.object({ spokenTurns: z.number() }), z.object({ numVocab: z.number() })]),
})
export type Practice = z.infer<typeof PracticeSchema>

export const CompletePracticeResponseSchema = z.object({
  newStreak: z.number(),
  streakIncreased: z.boolean(),
  streakExpiresAt: z.string().nullable(),
})

/**
 * Both fields may be missing, so `{}` is valid, and a missing value can be told from false.
 */
export const LanguagePreferencesSchema = z.object({
  romanization_enabled: z.boolean().optional(),
  immersive_mode: z.boolean().optional(),
})
export type LanguagePreferences = z.infer<typeof LanguagePreferencesSchema>

/**
 * The default for `teaching_style` replaces only a missing value. Null is still refused.
 */
export const UserPreferencesSchema = z.object({
  id: z.number(),
  user_id: z.string(),
  tutor_voice: z.enum(VOICES),
  /** By language name. */
  language_preferences: z.record(z.string(), LanguagePreferencesSchema).nullable(),
  hands_free_mode: z.boolean(),
  show_tip: z.boolean(),
  show_subtitles: z.boolean(),
  teaching_style: z.enum(TEACHING_STYLES).default('balanced'),
})
export type UserPreferences = z.infer<typeof UserPreferencesSchema>

/**
 * The default for `teaching_style` stays in force here, so parsing an input without it adds
 * "balanced". The other remaining fields are required.
 */
export const UserPreferencesInputSchema = UserPreferencesSchema.omit({ id: true, user_id: true })
export type UserPreferencesInput = z.infer<typeof UserPreferencesInputSchema>

export const HomeStatsResponseSchema = z.object({
  total_convos: z.number(),
  /** In seconds. */
  total_speaking_time: z.number(),
  current_streak: z.number(),
  longest_streak: z.number(),
})

/**
 * A list of groups, each a list of texts, such as [["a", "b"], ["c"]]. The batch response below
 * holds one such list per result.
 */
const TokenGroups = z.array(z.array(z.string()))

export const TTSResponseSchema = z.object({ audio: z.string() })
export const TranslationResponseSchema = z.object({ translation: z.string() })
export const RomanizationResponseSchema = z.object({ romanization: z.string() })
export const SegmentsResponseSchema = z.object({ tokens: TokenGroups })
export const SegmentsBatchResponseSchema = z.object({ results: z.array(TokenGroups) })
