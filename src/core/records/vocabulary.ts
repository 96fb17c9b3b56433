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

/** A word ready to be saved. */
export const InsertVocabItemSchema = VocabItemSchema.omit({ id: true, mastered: true })
export type InsertVocabItem = z.infer<typeof InsertVocabItemSchema>

const told = z.string().nullable().catch(null)

/** A word that the tutor or the word service offers. Only its text is a must; fields that it adds are dropped. */
export const OfferedVocabItemSchema: z.ZodType<InsertVocabItem> = z.object({
  text: z.string().trim().min(1),
  type: InsertVocabItemSchema.shape.type.catch(null),
  translation: told,
  romanization: told,
  tags: InsertVocabItemSchema.shape.tags.catch(null),
  usage_context: told,
  usage_context_translation: told,
})

export const UserVocabResponseSchema = z.array(VocabItemSchema)

export const VocabMetadataResponseSchema = z.object({
  text: z.string(),
  translation: z.string().nullable(),
  romanization: z.string().nullable(),
  tags: z.array(z.string()).nullable(),
  contextSentence: z.string().nullable(),
  contextTranslation: z.string().nullable(),
})

export const VocabExerciseSchema = z.object({
  /** "repeat", "fill_in" and "speak" today; of any other kind the word itself is to be repeated. */
  type: z.string(),
  data: z.unknown().optional(),
  vocab: VocabItemSchema,
})
export type VocabExercise = z.infer<typeof VocabExerciseSchema>

export const VocabExerciseResponseSchema = z.array(VocabExerciseSchema)

/** Words saved up to a week, as the procedure counts them. `week_start` is a calendar date. */
export const WeeklyVocabUsageSchema = z.object({ week_start: z.string(), cumulative_vocab_count: z.number() })
export type WeeklyVocabUsage = z.infer<typeof WeeklyVocabUsageSchema>
