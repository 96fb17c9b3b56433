/*
 * Describes the topics for talks, both those of the library and those of a learner, and the
 * responses that carry them. Each topic schema gives the check at runtime and the TypeScript type,
 * so a change to a field reaches both. The response schemas only wrap topics in an object.
 */
import { z } from 'zod'
import { CHAT_TYPES } from '../constants'

/**
 * Both roles are required text here, while a learner's topic may have null for them.
 */
export const LibraryTopicSchema = z.object({
  id: z.number(),
  slug: z.string(),
  title: z.string(),
  lessonPreview: z.string(),
  roleplayPreview: z.string(),
  lessonFocus: z.string(),
  roleplayScenario: z.string(),
  roleplayUserRole: z.string(),
  roleplayAiRole: z.string(),
  /** The name of an icon on the server, see `BrimoIcon`. */
  icon: z.string().min(1),
  category: z.string(),
  displayOrder: z.number(),
})
export type LibraryTopic = z.infer<typeof LibraryTopicSchema>

export const LibraryTopicsResponseSchema = z.object({ topics: z.array(LibraryTopicSchema) })

/** A topic that the learner wrote. */
export const UserTopicSchema = z.object({
  id: z.number(),
  language: z.string(),
  sourceText: z.string(),
  mode: z.enum(CHAT_TYPES),
  title: z.string(),
  icon: z.string(),
  preview: z.string(),
  roleplayUserRole: z.string().nullable(),
  roleplayAiRole: z.string().nullable(),
  createdAt: z.string(),
  lastUsedAt: z.string(),
})
export type UserTopic = z.infer<typeof UserTopicSchema>

export const UserTopicsResponseSchema = z.object({ topics: z.array(UserTopicSchema) })
/**
 * One topic under `topic`, not a list under `topics`.
 */
export const CreateUserTopicResponseSchema = z.object({ topic: UserTopicSchema })
