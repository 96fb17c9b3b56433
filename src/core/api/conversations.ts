/*
 * Offers the server's conversation features as functions: starting and joining talks, reading
 * results and transcripts, asking for suggestions, and deleting. `create` and `connect` turn a
 * path into a request function, so the kinds of talk differ only in their path and extra fields.
 * Requests to the API go through `dataOf`, so a caller gets data or a rejection with an
 * `ApiError`. The two libraries are read from Supabase tables instead.
 */
import { z } from 'zod'
import { answerOf, supabase } from '../backend'
import type { ConvoType } from '../constants'
import type { ClientCapabilities } from '../device'
import {
  ConversationConnectResponseSchema,
  ConversationHistoryResponseSchema,
  ConversationInitializationResponseSchema,
  ConversationTranscriptResponseSchema,
  LessonGoalResponseSchema,
  LessonLibraryItemSchema,
  LessonResultsResponseSchema,
  PracticeInitializationResponseSchema,
  RecentLessonsResponseSchema,
  RecentRoleplaysResponseSchema,
  ResponseSuggestionResponseSchema,
  RoleplayLibraryItemSchema,
  RoleplayResultsResponseSchema,
  RoleplayScenarioResponseSchema,
  UserConversationsResponseSchema,
} from '../records/conversation'
import { validItems } from '../validItems'
import { dataOf, safeDelete, safeGet, safePost, safePostVoid } from './client'

/** `deviceInfo` is the result of `getDeviceInfo()` as JSON. The classic screens send no `clientCapabilities`. */
export type ConversationClient = { deviceInfo: string; clientCapabilities?: ClientCapabilities }

/** Creates a conversation once. To join it again, `connect` returns a new room token for its id. */
const create =
  <Details = object>(path: string) =>
  (body: ConversationClient & Details) =>
    dataOf(safePost(path, ConversationInitializationResponseSchema, body))

/**
 * `connect('/roleplays')(7, client)` posts to `/roleplays/7/connect`. Without `client`, the body
 * is an empty object.
 */
const connect = (path: string) => (id: number, client?: ConversationClient) =>
  dataOf(safePost(`${path}/${id}/connect`, ConversationConnectResponseSchema, client))

/**
 * The type argument lists the fields that this kind of talk needs in addition to
 * `ConversationClient`. They are sent under these names.
 */
export const createRoleplay = create<{ userRole: string; aiRole: string; scenario: string }>('/roleplays')
export const connectRoleplay = connect('/roleplays')

/**
 * The names go to the server unchanged, hence the snake case. The columns of `lesson_library` have
 * the same names.
 */
type Lesson = { goal: string; overview?: string[]; additional_instructions?: string }
export const createLesson = create<Lesson>('/lessons')
export const connectLesson = connect('/lessons')

/** The talk for the plan's active objective. */
export const createSession = create('/sessions')
export const connectSession = connect('/sessions')

/**
 * Without a type argument, `Details` is just `object`, so the body needs nothing but the client's
 * data.
 */
export const createFreeChat = create('/free-chats')
export const connectFreeChat = connect('/free-chats')

export const createCalibration = create<{ intent?: string }>('/calibrations')
export const connectCalibration = connect('/calibrations')

export const createNewOnboarding = create<{ targetLanguage: string; nativeLanguage: string }>('/onboarding')
export const createNewLanguageOnboarding = create<{ targetLanguage: string }>('/onboarding/language')
/**
 * Takes only the id, so no client data is sent on joining, unlike with the other `connect`
 * functions.
 */
export const connectOnboarding = (id: number) => connect('/onboarding')(id)

/** Returns a token for the LiveKit room of a spoken vocabulary practice. It has no id, so call this again to rejoin. */
export function createPractice() {
  // No body is given, so `api.post` sends an empty object.
  return dataOf(safePost('/vocab/practice', PracticeInitializationResponseSchema))
}

export function getRoleplayResults(id: number) {
  return dataOf(safeGet(`/roleplays/${id}/results`, RoleplayResultsResponseSchema))
}

export function getLessonResults(id: number) {
  return dataOf(safeGet(`/lessons/${id}/results`, LessonResultsResponseSchema))
}

/**
 * The path does not name the kind of talk, so the id may come from a roleplay, a lesson, a
 * session, a free chat, a calibration or an onboarding.
 */
export function getUserConversationTranscript(id: number) {
  return dataOf(safeGet(`/conversations/${id}/transcript`, ConversationTranscriptResponseSchema))
}

export async function getConversationHistory(language: string) {
  const rows = await dataOf(safeGet('/conversations', ConversationHistoryResponseSchema, { language }))
  // Rows without a title are dropped here, so the list can be shorter than the server's answer, or
  // empty.
  return rows.filter((row) => row.title !== null)
}

/**
 * Unlike `getConversationHistory`, this removes no rows.
 */
export function getAllConversations(language: string) {
  return dataOf(safeGet('/conversations/all', UserConversationsResponseSchema, { language }))
}

export function getRecentRoleplays(language: string) {
  return dataOf(safeGet('/roleplays/recent', RecentRoleplaysResponseSchema, { language }))
}

export async function getRecentLessons(language: string) {
  const rows = await dataOf(safeGet('/lessons/recent', RecentLessonsResponseSchema, { language }))
  // A lesson whose goal is null is left out, so callers can rely on having a goal to show.
  return rows.filter((row) => row.goal !== null)
}

export function getGeneratedLesson() {
  // The request names no language, so the server has to choose the suggestion from what it knows
  // about the learner.
  return dataOf(safePost('/lessons/suggestions', LessonGoalResponseSchema))
}

export function getGeneratedScenario() {
  return dataOf(safePost('/roleplays/suggestions', RoleplayScenarioResponseSchema))
}

/**
 * Returns something that the learner could say next. `conversationHistory` has the last three messages, oldest first.
 */
export async function fetchResponseSuggestion(request: {
  /**
   * Nothing here shortens or sorts the list. The caller must pass the right messages in the right
   * order.
   */
  conversationHistory: { role: 'user' | 'assistant'; message: string }[]
  randomize: boolean
}) {
  const { suggestion } = await dataOf(
    safePost('/roleplays/response-suggestions', ResponseSuggestionResponseSchema, request),
  )
  return suggestion
}

/** Reports a message of the tutor that the learner finds wrong or unsuitable. */
export async function flagAIResponse(response: string, conversationId: number, mode: ConvoType) {
  // `safePostVoid` ignores the body of the answer, but `dataOf` still rejects if the report could
  // not be delivered.
  await dataOf(safePostVoid(`/conversations/${conversationId}/flag`, { response, mode }))
}

export async function deleteRoleplay(id: number) {
  // `safeDelete` treats status 404 as success, so deleting the same roleplay twice does not
  // reject.
  await dataOf(safeDelete(`/roleplays/${id}`))
}

export async function deleteLesson(id: number) {
  await dataOf(safeDelete(`/lessons/${id}`))
}

export async function getRoleplayLibrary() {
  // `z.unknown()` only makes sure that the answer is a list. The rows themselves are left to
  // `validItems`, so one malformed row does not make `answerOf` reject the whole library.
  const rows = await answerOf(
    supabase.from('roleplay_library').select('id, title, category, emoji, user_role, ai_role, scenario').order('order'),
    z.array(z.unknown()),
  )
  return validItems(RoleplayLibraryItemSchema, rows)
}

export async function getLessonLibrary() {
  // The selected columns must cover what `LessonLibraryItemSchema` requires. A field added to the
  // schema has to be added here as well. Sorting by `order` works although that column is not
  // selected.
  const rows = await answerOf(
    supabase
      .from('lesson_library')
      .select('id, title, category, emoji, goal, overview, additional_instructions')
      .order('order'),
    z.array(z.unknown()),
  )
  return validItems(LessonLibraryItemSchema, rows)
}
