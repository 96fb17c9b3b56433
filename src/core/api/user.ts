import { z } from 'zod'
import { answerOf, supabase } from '../backend'
import type { Level } from '../constants'
import {
  ActiveLanguageSchema,
  CheckStreakResponseSchema,
  CompletePracticeResponseSchema,
  HomeStatsResponseSchema,
  type Practice,
  PracticedDaySchema,
  type User,
  UserLanguageSchema,
  type UserPreferences,
  type UserPreferencesInput,
  UserPreferencesInputSchema,
  UserPreferencesSchema,
  UserSchema,
} from '../records/user'
import { ADDITION, dataOf, safeDelete, safeGet, safePatch, safePatchVoid, safePost } from './client'

export type NewUser = Pick<
  User,
  'email' | 'full_name' | 'timezone' | 'display_name' | 'native_language' | 'appsflyer_id'
>

/** Call `getUser` first: the server may refuse or replace an account that already exists. */
export function createUser(user: NewUser) {
  return dataOf(safePost('/users', UserSchema, user, ADDITION))
}

/** Returns null if the signed-in person has no account yet. */
export function getUser() {
  return dataOf(safeGet('/user', UserSchema.nullable()))
}

export function updateUser(changes: Partial<User>) {
  return dataOf(safePatch('/user', UserSchema, changes))
}

export async function deleteAccount() {
  const { error } = await safeDelete('/user')
  // If only the response was lost, the learner's record no longer exists.
  if (error && (await getUser())) throw error
}

export async function updateNativeLanguage(targetNativeLanguage: string) {
  await dataOf(safePatchVoid('/user/native-language', { targetNativeLanguage }))
}

export function switchUserActiveLanguage(language: string) {
  return dataOf(safePatch('/user/language', ActiveLanguageSchema, { language }))
}

/** The learner's answers for a new language. The last two fields are ids of the chosen options. */
export type LanguageAnswers = {
  language: string
  level: Level
  goal: string
  dailyLearningGoal?: string | null
  targetArea?: string | null
}

/** Adds a learned language and makes it the active one. */
export function onboardUserActiveLanguage({ dailyLearningGoal, targetArea, ...answers }: LanguageAnswers) {
  const body = { ...answers, daily_learning_goal: dailyLearningGoal, target_area: targetArea }
  return dataOf(safePost('/user/language/onboarding', ActiveLanguageSchema, body))
}

export function checkStreak() {
  return dataOf(safeGet('/user/streak', CheckStreakResponseSchema))
}

export function completePractice(practice: Practice) {
  return dataOf(safePost('/user/practice', CompletePracticeResponseSchema, practice))
}

export function getStats() {
  return dataOf(safeGet('/user/stats', HomeStatsResponseSchema))
}

/** What new learners start with. If these values were missing, talks and settings would disagree about them. */
const FIRST_PREFERENCES = { hands_free_mode: true, show_subtitles: true }

/** The server has no preferences until the learner changes one. It then returns null or status 404. */
export async function getUserPreferences(): Promise<Partial<UserPreferences>> {
  const { data, error } = await safeGet('/user/preferences', UserPreferencesSchema.nullable())
  if (error && error.status !== 404) throw error
  return data ?? FIRST_PREFERENCES
}

export function updateUserPreferences(changes: Partial<UserPreferencesInput>) {
  return dataOf(safePatch('/user/preferences', UserPreferencesInputSchema.partial(), changes))
}

export function getUserLanguages(userId: string) {
  return answerOf(
    supabase.from('user_languages').select('language, level, is_active, goal').eq('user_id', userId),
    z.array(UserLanguageSchema),
  )
}

/** Changes the level of the active language. Does nothing if that is no longer `language`. */
export async function updateUserActiveLanguageLevel(level: Level, userId: string, language: string) {
  const row = { user_id: userId, is_active: true, language }
  await answerOf(supabase.from('user_languages').update({ level }).match(row))
}

/**
 * Returns the practiced days, oldest first. Requests the newest first, because the server limits the number of rows.
 */
export async function getPracticedDays(userId: string) {
  const days = await answerOf(
    supabase
      .from('user_practiced_days')
      .select('practiced_day')
      .eq('user_id', userId)
      .order('practiced_day', { ascending: false }),
    z.array(PracticedDaySchema),
  )
  return days.reverse()
}
