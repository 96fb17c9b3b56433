import { answerOf, supabase } from '../backend'
import type { ConvoType } from '../constants'
import type { ClientCapabilities } from '../device'
import {
  ConversationConnectResponseSchema,
  ConversationHistoryResponseSchema,
  ConversationInitializationResponseSchema,
  ConversationTranscriptResponseSchema,
  LessonGoalResponseSchema,
  type LessonLibraryItem,
  LessonResultsResponseSchema,
  PracticeInitializationResponseSchema,
  RecentLessonsResponseSchema,
  RecentRoleplaysResponseSchema,
  ResponseSuggestionResponseSchema,
  type RoleplayLibraryItem,
  RoleplayResultsResponseSchema,
  RoleplayScenarioResponseSchema,
  UserConversationsResponseSchema,
} from '../records/conversation'
import { dataOf, safeDelete, safeGet, safePost, safePostVoid } from './client'

/**
 * A conversation is created once; its id then gives a fresh room token for every rejoin.
 * `deviceInfo` is the JSON text of `getDeviceInfo()`. The classic screens give no capabilities.
 */
type Client = { deviceInfo: string; clientCapabilities?: ClientCapabilities }

function create(path: string, body: Record<string, unknown>) {
  return dataOf(safePost(path, ConversationInitializationResponseSchema, body))
}

function connect(path: string, id: number, body?: Client) {
  return dataOf(safePost(`${path}/${id}/connect`, ConversationConnectResponseSchema, body))
}

export function createRoleplay(roleplay: Client & { userRole: string; aiRole: string; scenario: string }) {
  return create('/roleplays', roleplay)
}
export function connectRoleplay(id: number, deviceInfo: string, clientCapabilities?: ClientCapabilities) {
  return connect('/roleplays', id, { deviceInfo, clientCapabilities })
}

export function createLesson(lesson: Client & { goal: string; overview: string[]; additional_instructions?: string }) {
  return create('/lessons', lesson)
}
export function connectLesson(id: number, deviceInfo: string, clientCapabilities?: ClientCapabilities) {
  return connect('/lessons', id, { deviceInfo, clientCapabilities })
}

/** The conversation for the plan's active objective. */
export function createSession(deviceInfo: string, clientCapabilities?: ClientCapabilities) {
  return create('/sessions', { deviceInfo, clientCapabilities })
}
export function connectSession(id: number, deviceInfo: string, clientCapabilities?: ClientCapabilities) {
  return connect('/sessions', id, { deviceInfo, clientCapabilities })
}

export function createFreeChat(deviceInfo: string, clientCapabilities?: ClientCapabilities) {
  return create('/free-chats', { deviceInfo, clientCapabilities })
}
export function connectFreeChat(id: number, deviceInfo: string, clientCapabilities?: ClientCapabilities) {
  return connect('/free-chats', id, { deviceInfo, clientCapabilities })
}

export function createCalibration(deviceInfo: string, intent?: string, clientCapabilities?: ClientCapabilities) {
  return create('/calibrations', { deviceInfo, intent, clientCapabilities })
}
export function connectCalibration(id: number, deviceInfo: string, clientCapabilities?: ClientCapabilities) {
  return connect('/calibrations', id, { deviceInfo, clientCapabilities })
}

export function createNewOnboarding(body: Required<Client> & { targetLanguage: string; nativeLanguage: string }) {
  return create('/onboarding', body)
}
export function createNewLanguageOnboarding(body: Required<Client> & { targetLanguage: string }) {
  return create('/onboarding/language', body)
}
export function connectOnboarding(id: number) {
  return connect('/onboarding', id)
}

/** The room of the voice-coached practice. It has no id: a rejoin creates it afresh. */
export function createPractice() {
  return dataOf(safePost('/vocab/practice', PracticeInitializationResponseSchema))
}

export function getRoleplayResults(id: number) {
  return dataOf(safeGet(`/roleplays/${id}/results`, RoleplayResultsResponseSchema))
}

export function getLessonResults(id: number) {
  return dataOf(safeGet(`/lessons/${id}/results`, LessonResultsResponseSchema))
}

export function getUserConversationTranscript(id: number) {
  return dataOf(safeGet(`/conversations/${id}/transcript`, ConversationTranscriptResponseSchema))
}

export async function getConversationHistory(language: string) {
  const rows = await dataOf(safeGet('/conversations', ConversationHistoryResponseSchema, { language }))
  return rows.filter((row) => row.title !== null)
}

export function getAllConversations(language: string) {
  return dataOf(safeGet('/conversations/all', UserConversationsResponseSchema, { language }))
}

export function getRecentRoleplays(language: string) {
  return dataOf(safeGet('/roleplays/recent', RecentRoleplaysResponseSchema, { language }))
}

export async function getRecentLessons(language: string) {
  const rows = await dataOf(safeGet('/lessons/recent', RecentLessonsResponseSchema, { language }))
  return rows.filter((row) => row.goal !== null)
}

export function getGeneratedLesson() {
  return dataOf(safePost('/lessons/suggestions', LessonGoalResponseSchema))
}

export function getGeneratedScenario() {
  return dataOf(safePost('/roleplays/suggestions', RoleplayScenarioResponseSchema))
}

/** Something the learner could say next, from the last three turns, oldest first. */
export async function fetchResponseSuggestion(request: {
  conversationHistory: { role: 'user' | 'assistant'; message: string }[]
  randomize: boolean
}) {
  const { suggestion } = await dataOf(
    safePost('/roleplays/response-suggestions', ResponseSuggestionResponseSchema, request),
  )
  return suggestion
}

/** The learner reports a turn of the tutor. */
export async function flagAIResponse(response: string, conversationId: number, mode: ConvoType) {
  await dataOf(safePostVoid(`/conversations/${conversationId}/flag`, { response, mode }))
}

export async function deleteRoleplay(id: number) {
  await dataOf(safeDelete(`/roleplays/${id}`))
}

export async function deleteLesson(id: number) {
  await dataOf(safeDelete(`/lessons/${id}`))
}

export function getRoleplayLibrary(): Promise<RoleplayLibraryItem[]> {
  return answerOf(
    supabase.from('roleplay_library').select('id, title, category, emoji, user_role, ai_role, scenario').order('order'),
  )
}

export function getLessonLibrary(): Promise<LessonLibraryItem[]> {
  return answerOf(
    supabase
      .from('lesson_library')
      .select('id, title, category, emoji, goal, overview, additional_instructions')
      .order('order'),
  )
}
