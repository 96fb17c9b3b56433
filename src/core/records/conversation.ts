/*
 * Describes the server's JSON about conversations as zod schemas: how they start, their
 * transcripts, lists and results, and the libraries to choose from. The types are inferred from
 * the schemas, so a changed field changes both the check at run time and the type. Small schemas
 * such as the entry, the scenario and the score detail are built into larger ones, so an edit to
 * one of them reaches each response that contains it.
 */
import { z } from 'zod'
import { CONVO_TYPES, LEVELS, VOICES } from '../constants'
import { numberEnum, RoundedNumberSchema } from './user'
import { InsertVocabItemSchema } from './vocabulary'

/**
 * Both texts may be null, but their keys must be present: a response that leaves one out is
 * refused.
 */
export const FeedbackSchema = z.object({
  show_correction: z.boolean(),
  improved_response: z.string().nullable(),
  explanation: z.string().nullable(),
})
export type Feedback = z.infer<typeof FeedbackSchema>

/**
 * The optional fields work the other way round from the nullable ones in `FeedbackSchema`:
 * `feedback` may be missing, but null is refused.
 */
export const ConversationEntrySchema = z.object({
  id: z.string().optional(),
  role: z.enum(['user', 'assistant']),
  transcript: z.string().optional(),
  feedback: FeedbackSchema.optional(),
})
export type ConversationEntry = z.infer<typeof ConversationEntrySchema>

/** `token` is the access token of the conversation's LiveKit room. */
export const ConversationInitializationResponseSchema = z.object({ id: z.number(), token: z.string() })
export type ConversationInitialization = z.infer<typeof ConversationInitializationResponseSchema>
export const ConversationConnectResponseSchema = z.object({ token: z.string() })
export const PracticeInitializationResponseSchema = z.object({ token: z.string() })

export const RoleplayScenarioResponseSchema = z.object({
  user_role: z.string(),
  ai_role: z.string(),
  scenario: z.string(),
})
export const LessonGoalResponseSchema = z.object({ goal: z.string() })
export const ResponseSuggestionResponseSchema = z.object({ suggestion: z.string() })

/**
 * `created_at` stays the string that was sent and is not checked to be a date. `type` must be one
 * of `CONVO_TYPES`: a single item with an unknown type makes the parsing of the whole list fail.
 */
export const ConversationHistoryItemSchema = z.object({
  id: z.number(),
  title: z.string().nullable(),
  type: z.enum(CONVO_TYPES),
  created_at: z.string(),
  duration: z.number().nullable(),
  conversation_status: z.string(),
})
export type ConversationHistoryItem = z.infer<typeof ConversationHistoryItemSchema>
export const ConversationHistoryResponseSchema = z.array(ConversationHistoryItemSchema)

export const UserConversationListItemSchema = z.object({
  id: z.number(),
  title: z.string().nullable(),
  created_at: z.string(),
})
export type UserConversationListItem = z.infer<typeof UserConversationListItemSchema>
export const UserConversationsResponseSchema = z.array(UserConversationListItemSchema)

/**
 * `extend` keeps the row flat, with `id` beside `user_role`, `ai_role` and `scenario`.
 */
export const RecentRoleplayItemSchema = RoleplayScenarioResponseSchema.extend({ id: z.number() })
export const RecentRoleplaysResponseSchema = z.array(RecentRoleplayItemSchema)

/**
 * Here `goal` may be null, unlike in `LessonGoalResponseSchema`, so a list has to cope with
 * lessons that have none.
 */
export const RecentLessonItemSchema = z.object({ id: z.number(), goal: z.string().nullable() })
export const RecentLessonsResponseSchema = z.array(RecentLessonItemSchema)

/**
 * `optional` is part of this schema, so each score below can lack its details on its own. If they
 * are present, both texts are required.
 */
const ScoreDetail = z.object({ feedback: z.string(), tips: z.string() }).optional()

export const ScoreDetailsSchema = z.object({
  fluency: ScoreDetail,
  grammar: ScoreDetail,
  vocabulary: ScoreDetail,
  engagement: ScoreDetail,
  relevancy: ScoreDetail,
})

/**
 * A score can be null, but its key has to be there. `score_details` may be missing as a whole, so
 * code that shows a tip must check for the object and then for the single score.
 */
export const RoleplayResultsResponseSchema = z.object({
  user_role: z.string(),
  ai_role: z.string(),
  scenario: z.string(),
  duration: z.number(),
  overall: RoundedNumberSchema.nullable(),
  fluency: RoundedNumberSchema.nullable(),
  grammar: RoundedNumberSchema.nullable(),
  vocabulary: RoundedNumberSchema.nullable(),
  engagement: RoundedNumberSchema.nullable(),
  relevancy: RoundedNumberSchema.nullable(),
  score_details: ScoreDetailsSchema.optional(),
  transcript: z.array(ConversationEntrySchema),
  language: z.string(),
  level: numberEnum(LEVELS),
  voice: z.enum(VOICES),
})
export type RoleplayResults = z.infer<typeof RoleplayResultsResponseSchema>

export const LessonResultsResponseSchema = z.object({
  goal: z.string().nullable(),
  overview: z.array(z.string()),
  duration: z.number(),
  vocab_introduced: z.array(InsertVocabItemSchema),
  transcript: z.array(ConversationEntrySchema),
  language: z.string(),
  voice: z.enum(VOICES),
})
export type LessonResults = z.infer<typeof LessonResultsResponseSchema>

/**
 * Unlike in the results above, `language` and `voice` may be null here.
 */
export const ConversationTranscriptResponseSchema = z.object({
  transcript: z.array(ConversationEntrySchema),
  language: z.string().nullable(),
  voice: z.enum(VOICES).nullable(),
})
export type ConversationTranscript = z.infer<typeof ConversationTranscriptResponseSchema>

/** Rows of the roleplay and lesson libraries. */
const LibraryItem = z.object({ id: z.number(), title: z.string(), category: z.string(), emoji: z.string() })
/**
 * Passing `shape` adds the three scenario fields to those of the library row at the same level,
 * not as a nested object.
 */
export const RoleplayLibraryItemSchema = LibraryItem.extend(RoleplayScenarioResponseSchema.shape)
export type RoleplayLibraryItem = z.infer<typeof RoleplayLibraryItemSchema>
export const LessonLibraryItemSchema = LibraryItem.extend({
  goal: z.string(),
  overview: z.array(z.string()),
  additional_instructions: z.string().nullable(),
})
export type LessonLibraryItem = z.infer<typeof LessonLibraryItemSchema>
