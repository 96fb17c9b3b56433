import type { Level } from '../constants'
import { GENERATION_TIMEOUT_MS } from '../fetchInTime'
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
import { ADDITION, type ApiResult, dataOf, isRefused, safeGet, safePost, searchUntil } from './client'

// Requests that change the plan don't return it. Call `getPlan` afterwards.

export function getPlan(language: string) {
  return dataOf(safeGet('/user/plan', PlanResponseSchema, { language }))
}

export async function checkIfPlanExists(language: string) {
  const { exists } = await dataOf(safeGet('/user/plan/exists', PlanExistsSchema, { language }))
  return exists
}

export async function generatePlan(language: string, insights?: OnboardingInsight[]) {
  const body = insights?.length ? { language, insights } : { language }
  await requestPlan(language, safePost('/user/plan/generate', PlanGeneratedSchema, body, ADDITION))
}

export type OnboardingPlanRequest = { language: string; goal: string; level: Level; nativeLanguage: string }

/** Generates the first plan, before there is an account. The server stores it only with `writePlanOnboarding`. */
export function generatePlanOnboarding({ nativeLanguage, ...request }: OnboardingPlanRequest) {
  const body = { ...request, native_language: nativeLanguage }
  return dataOf(
    safePost('/user/plan/onboarding/generate', OnboardingPlanResponseSchema, body, {
      timeoutMs: GENERATION_TIMEOUT_MS,
    }),
  )
}

const PLAN_SEARCH_MS = 10_000

/**
 * Resolves when the plan can be read, which can take some seconds, also if only the response was lost. Don't write a plan
 * twice: the first copy would appear among the past chapters.
 */
export async function writePlanOnboarding(language: string, plan: OnboardingPlan, insights?: OnboardingInsight[]) {
  const { error } = await safePost('/user/plan/onboarding', PlanWrittenSchema, { ...plan, insights }, ADDITION)
  if (isRefused(error)) throw error
  const findPlan = async () => {
    const plan = await getPlan(language).catch(() => undefined) // the home shows its own error
    return plan && plan.status !== PlanStatus.EMPTY ? plan : undefined
  }
  const writtenPlan = await searchUntil(Date.now() + PLAN_SEARCH_MS, findPlan)
  if (error && !writtenPlan) throw error
}

export async function resetPlan(language: string, goal: string, level: Level, oldPlan: Plan | null) {
  await requestPlan(
    language,
    safePost('/user/plan/reset', PlanResetSchema, { language, goal, level }, ADDITION),
    oldPlan,
  )
}

export async function calibratePlan(
  language: string,
  change: CalibrationChange,
  insights: OnboardingInsight[],
  oldPlan: Plan | null,
) {
  const body = { language, ...change, insights }
  await requestPlan(language, safePost('/user/plan/calibrate', PlanCalibratedSchema, body, ADDITION), oldPlan)
}

/**
 * Sends a request for a new plan. If the request fails, checks whether the server has received it anyway: then a plan
 * is being generated, or a new one is ready.
 * `oldPlan` is the plan to be replaced. A ready plan counts as new if it differs from `oldPlan`. Null: the old plan is
 * unknown, so a ready plan never counts as new. Undefined: there was no plan, so it always does.
 */
async function requestPlan(language: string, request: Promise<ApiResult<unknown>>, oldPlan?: Plan | null) {
  const { error } = await request
  if (!error) return
  const plan = await getPlan(language).catch(() => undefined)
  if (plan?.status === PlanStatus.GENERATING) return
  const isReady = plan?.status === PlanStatus.READY
  const isNew = isReady && oldPlan !== null && plan.active_chapter.id !== oldPlan?.active_chapter.id
  if (!isNew) throw error
}

export function getObjectiveResults(objectiveId: number) {
  return dataOf(safeGet(`/objectives/${objectiveId}/results`, ObjectiveResultsSchema))
}

export function getObjectiveTranscript(objectiveId: number) {
  return dataOf(safeGet(`/objectives/${objectiveId}/transcript`, ConversationTranscriptResponseSchema))
}
