import { z } from 'zod'

export const VocabItemSchema = z.object({
  id: z.number(),
  text: z.string(),
  type: z.enum(['word', 'phrase', 'sentence']).nullable(),
  translation: z.string().nullable(),
  romanization: z.string().nullable(),
  tags: z.array(z.string()).nullable(),
  mastered: z.boolean(),
  usage_context: z.string().nullish(),
  usage_context_translation: z.string().nullish(),
})
export type VocabItem = z.infer<typeof VocabItemSchema>

/** A word that has not been saved yet, without the columns that the database fills. */
export const InsertVocabItemSchema = VocabItemSchema.omit({ id: true, mastered: true })
export type InsertVocabItem = z.infer<typeof InsertVocabItemSchema>

const optionalText = z.string().min(1).nullable().catch(null)

/**
 * A word that the tutor or the server suggests. Only `text` is required. Invalid fields become null, unknown ones are
 * removed.
 */
export const OfferedVocabItemSchema: z.ZodType<InsertVocabItem> = z.object({
  text: z.string().trim().min(1),
  type: InsertVocabItemSchema.shape.type.catch(null),
  translation: optionalText,
  romanization: optionalText,
  tags: InsertVocabItemSchema.shape.tags.catch(null),
  usage_context: optionalText,
  usage_context_translation: optionalText,
})

export const UserVocabResponseSchema = z.array(VocabItemSchema)

export const VocabMetadataResponseSchema = z.object({
  text: z.string(),
  translation: optionalText,
  romanization: optionalText,
  tags: InsertVocabItemSchema.shape.tags.catch(null),
  contextSentence: optionalText,
  contextTranslation: optionalText,
})

export const VocabExerciseSchema = z.object({
  /** "repeat", "fill_in" or "speak". With any other kind, the learner repeats the word. */
  type: z.string(),
  data: z.unknown().optional(),
  vocab: VocabItemSchema,
})
export type VocabExercise = z.infer<typeof VocabExerciseSchema>

export const VocabExerciseResponseSchema = z.array(VocabExerciseSchema)

/** The number of words saved up to a week. `week_start` is a date such as "2025-03-03". */
export const WeeklyVocabUsageSchema = z.object({ week_start: z.string(), cumulative_vocab_count: z.number() })
export type WeeklyVocabUsage = z.infer<typeof WeeklyVocabUsageSchema>
