import { answerOf, supabase } from '../backend'
import type { Level } from '../constants'
import {
  ActiveLanguageSchema,
  CheckStreakResponseSchema,
  CompletePracticeResponseSchema,
  HomeStatsResponseSchema,
  type Practice,
  type User,
  type UserLanguage,
  type UserPreferencesInput,
  UserPreferencesInputSchema,
  UserPreferencesSchema,
  UserSchema,
} from '../records/user'
import { dataOf, dataOrMessage, safeDelete, safeGet, safePatch, safePatchVoid, safePost } from './client'

export type NewUser = Pick<
  User,
  'email' | 'full_name' | 'timezone' | 'display_name' | 'native_language' | 'appsflyer_id'
>

export function createUser(user: NewUser) {
  return dataOrMessage(safePost('/users', UserSchema, user))
}

/** Null when the signed-in person has no account yet. */
export function getUser() {
  return dataOrMessage(safeGet('/user', UserSchema.nullable()))
}

export function updateUser(changes: Partial<User>) {
  return dataOrMessage(safePatch('/user', UserSchema, changes))
}

export async function deleteAccount() {
  await dataOrMessage(safeDelete('/user'))
}

export async function updateNativeLanguage(targetNativeLanguage: string) {
  await dataOrMessage(safePatchVoid('/user/native-language', { targetNativeLanguage }))
}

export function switchUserActiveLanguage(language: string) {
  return dataOrMessage(safePatch('/user/language', ActiveLanguageSchema, { language }))
}

/** The learner's answers for a language. The last two are the identifiers of the chosen options. */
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
  return dataOrMessage(safePost('/user/language/onboarding', ActiveLanguageSchema, body))
}

export function checkStreak() {
  return dataOrMessage(safeGet('/user/streak', CheckStreakResponseSchema))
}

/** Throws the error record, so that a refusal can be told from an outage. */
export function completePractice(practice: Practice) {
  return dataOf(safePost('/user/practice', CompletePracticeResponseSchema, practice))
}

/** Unlike its neighbours it throws the error record, with the status. */
export function getStats() {
  return dataOf(safeGet('/user/stats', HomeStatsResponseSchema))
}

export function getUserPreferences() {
  return dataOrMessage(safeGet('/user/preferences', UserPreferencesSchema))
}

export function updateUserPreferences(changes: Partial<UserPreferencesInput>) {
  return dataOrMessage(safePatch('/user/preferences', UserPreferencesInputSchema.partial(), changes))
}

export function getUserLanguages(userId: string): Promise<UserLanguage[]> {
  return answerOf(supabase.from('user_languages').select('language, level, is_active, goal').eq('user_id', userId))
}

export async function updateUserActiveLanguageLevel(level: Level, userId: string) {
  await answerOf(supabase.from('user_languages').update({ level }).eq('user_id', userId).eq('is_active', true))
}

export function getPracticedDays(userId: string): Promise<{ practiced_day: string }[]> {
  return answerOf(
    supabase.from('user_practiced_days').select('practiced_day').eq('user_id', userId).order('practiced_day'),
  )
}
