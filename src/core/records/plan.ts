/*
 * Describes the learner's plan as the server sends it, from the onboarding to the results of
 * single objectives. Chapters share one base and differ in their objectives and status, and
 * `PlanResponseSchema` joins them into a full plan or a bare status. The types are inferred from
 * the schemas, so both change together.
 */
import { z } from 'zod'
import { LevelSchema, RoundedNumberSchema } from './user'
import { InsertVocabItemSchema } from './vocabulary'

export const PlanStatus = {
  /** The initial value, before the first response. The server never sends it. */
  NOT_FETCHED: 'not_fetched',
  EMPTY: 'empty',
  READY: 'ready',
  GENERATING: 'generating',
  FAILED: 'failed',
} as const
/**
 * Has the same name as the object above, so one import serves as both the values and the union of
 * their strings.
 */
export type PlanStatus = (typeof PlanStatus)[keyof typeof PlanStatus]

const conversations = z.array(z.object({ id: z.number() })).optional()

/**
 * `status` accepts any string, so a value that the app does not know passes the check and has to
 * be handled where it is read.
 */
export const ObjectiveSchema = z.object({
  id: z.number(),
  title: z.string(),
  emoji: z.string(),
  /** "active" is the current objective. The other values are "completed", "inactive" and "stopped". */
  status: z.string(),
  conversations,
})
export type Objective = z.infer<typeof ObjectiveSchema>

/**
 * `order_index` may be missing here but is required in `HistoricalObjectiveSchema`, so code that
 * sorts both kinds needs a fallback for this one.
 */
export const CompletedObjectiveSchema = z.object({
  id: z.number(),
  title: z.string(),
  order_index: z.number().optional(),
  conversations,
})

export const HistoricalObjectiveSchema = z.object({
  id: z.number(),
  title: z.string(),
  status: z.string(),
  order_index: z.number(),
  conversations,
})

/**
 * Both counts are optional: a missing one means that it was not sent, which is not the same as 0.
 */
const Chapter = z.object({
  id: z.number(),
  title: z.string(),
  description: z.string().optional(),
  vocab_count: z.number().optional(),
  phrase_count: z.number().optional(),
})

export const CompletedChapterSchema = Chapter.extend({ objectives: z.array(CompletedObjectiveSchema) })
export type CompletedChapter = z.infer<typeof CompletedChapterSchema>

export const HistoricalChapterSchema = Chapter.extend({
  objectives: z.array(HistoricalObjectiveSchema),
  status: z.enum(['completed', 'stopped']),
})
export type HistoricalChapter = z.infer<typeof HistoricalChapterSchema>

export const ActiveChapterSchema = Chapter.extend({
  objectives: z.array(ObjectiveSchema),
  /** Titles of the chapters planned after this one. */
  draft_chapters: z.array(z.string()),
})
export type ActiveChapter = z.infer<typeof ActiveChapterSchema>

/** Something that the tutor has found out about the learner. */
export const OnboardingInsightSchema = z.object({ title: z.string(), description: z.string() })
export type OnboardingInsight = z.infer<typeof OnboardingInsightSchema>

/** The result of the spoken onboarding. */
export const VoiceOnboardingResultSchema = z.object({
  goal: z.string(),
  level: LevelSchema,
  insights: z.array(OnboardingInsightSchema),
})
export type VoiceOnboardingResult = z.infer<typeof VoiceOnboardingResultSchema>

/**
 * A ready plan needs an active chapter. `insights` may be null, but its key must be present.
 */
const ReadyPlan = z.object({
  historical_chapters: z.array(HistoricalChapterSchema),
  completed_chapters: z.array(CompletedChapterSchema),
  active_chapter: ActiveChapterSchema,
  insights: z.array(OnboardingInsightSchema).nullable(),
  status: z.literal(PlanStatus.READY),
})

/**
 * A broken ready plan cannot slip through as a bare status: if `active_chapter` is missing, the
 * first schema refuses it, and the second does not accept `ready`. `not_fetched` matches neither.
 */
export const PlanResponseSchema = z.union([
  ReadyPlan,
  z.object({ status: z.enum([PlanStatus.GENERATING, PlanStatus.FAILED, PlanStatus.EMPTY]) }),
])

/** A ready plan, as `usePlanStore` holds it. */
export type Plan = Omit<z.infer<typeof ReadyPlan>, 'status'>

export const PlanExistsSchema = z.object({ exists: z.boolean() })
export const PlanGeneratedSchema = z.object({ success: z.boolean() })
/**
 * These three are the same object as `PlanGeneratedSchema`, so a field added there is at once
 * required in all four responses.
 */
export const PlanWrittenSchema = PlanGeneratedSchema
export const PlanResetSchema = PlanGeneratedSchema
export const PlanCalibratedSchema = PlanGeneratedSchema

/** A calibration changes either the goal or the level. */
export type CalibrationChange = { goal: string } | { level: z.infer<typeof LevelSchema> }

/** The first plan, generated during the onboarding before the account exists. */
export const OnboardingPlanResponseSchema = z.object({
  plan_outline: z.object({
    unifying_plot: z.string(),
    subplots: z.array(z.object({ name: z.string(), description: z.string() })),
  }),
  chapter_directive: z.object({
    title: z.string(),
    objectives: z.array(
      z.object({
        title: z.string(),
        emoji: z.string().min(1),
        setup: z.string(),
        learning: z.string(),
        practice: z.string(),
        roleplay: z.string(),
      }),
    ),
  }),
  draft_chapters: z.array(z.string()),
})
export type OnboardingPlan = z.infer<typeof OnboardingPlanResponseSchema>

/**
 * `score` and `feedback` can be null, for which a screen needs its own case: a null score is not 0
 * percent. `vocab` is always a list, possibly an empty one.
 */
export const ObjectiveResultsSchema = z.object({
  emoji: z.string(),
  title: z.string(),
  /** In percent. */
  score: RoundedNumberSchema.nullable(),
  feedback: z.string().nullable(),
  vocab: z.array(InsertVocabItemSchema),
  /** In seconds. */
  duration: z.number(),
})
export type ObjectiveResults = z.infer<typeof ObjectiveResultsSchema>
