import type { Level } from '../constants'
import { ConversationTranscriptResponseSchema } from '../records/conversation'
import {
  type CalibrationChange,
  ObjectiveResultsSchema,
  type OnboardingInsight,
  type OnboardingPlan,
  OnboardingPlanResponseSchema,
  type Plan,
  PlanCalibratedSchema,
  PlanExistsSchema,
  PlanGeneratedSchema,
  PlanResetSchema,
  PlanResponseSchema,
  PlanStatus,
  PlanWrittenSchema,
} from '../records/plan'
import { type ApiResult, addedBy, dataOf, safeGet, safePost } from './client'

const ADDITION = { as: 'addition' } as const

// Generating, writing, resetting and calibrating answer nothing: the plan is read afterwards to learn its state.

export function getPlan(language: string) {
  return dataOf(safeGet('/user/plan', PlanResponseSchema, { language }))
}

export async function checkIfPlanExists(language: string) {
  const { exists } = await dataOf(safeGet('/user/plan/exists', PlanExistsSchema, { language }))
  return exists
}

export async function generatePlan(language: string, insights?: OnboardingInsight[]) {
  const body = insights?.length ? { language, insights } : { language }
  await beginPlan(language, safePost('/user/plan/generate', PlanGeneratedSchema, body, ADDITION))
}

export type OnboardingPlanRequest = { language: string; goal: string; level: Level; nativeLanguage: string }

/** Makes a first plan before there is an account. The server keeps nothing of it until `writePlanOnboarding`. */
export function generatePlanOnboarding({ nativeLanguage, ...request }: OnboardingPlanRequest) {
  const body = { ...request, native_language: nativeLanguage }
  return dataOf(safePost('/user/plan/onboarding/generate', OnboardingPlanResponseSchema, body))
}

export async function writePlanOnboarding(language: string, plan: OnboardingPlan, insights?: OnboardingInsight[]) {
  const write = () => safePost('/user/plan/onboarding', PlanWrittenSchema, { ...plan, insights }, ADDITION)
  // Written twice, the first one would stand among the chapters of the past.
  await beginPlan(language, write()).catch(() => dataOf(write()))
}

export async function resetPlan(language: string, goal: string, level: Level, before: Plan | null) {
  await beginPlan(language, safePost('/user/plan/reset', PlanResetSchema, { language, goal, level }, ADDITION), before)
}

export async function calibratePlan(
  language: string,
  change: CalibrationChange,
  insights: OnboardingInsight[],
  before: Plan | null,
) {
  const body = { language, ...change, insights }
  await beginPlan(language, safePost('/user/plan/calibrate', PlanCalibratedSchema, body, ADDITION), before)
}

/**
 * A plan that is being made was asked for, even if the answer to that was lost. So was one that is there already,
 * unless it may be the one to be replaced: `before`, or null if nobody has read that.
 */
function beginPlan(language: string, request: Promise<ApiResult<{ success: boolean }>>, before?: Plan | null) {
  return addedBy(dataOf(request), async () => {
    const plan = await getPlan(language)
    const isNew =
      plan.status === PlanStatus.READY && before !== null && plan.active_chapter.id !== before?.active_chapter.id
    return isNew || plan.status === PlanStatus.GENERATING ? { success: true } : undefined
  })
}

export function getObjectiveResults(objectiveId: number) {
  return dataOf(safeGet(`/objectives/${objectiveId}/results`, ObjectiveResultsSchema))
}

export function getObjectiveTranscript(objectiveId: number) {
  return dataOf(safeGet(`/objectives/${objectiveId}/transcript`, ConversationTranscriptResponseSchema))
}
