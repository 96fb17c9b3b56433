import { PlanStatus } from '@/core/records/plan'
import type { usePlanStore } from '@/core/stores/usePlanStore'

type PlanProgress = { status: PlanStatus; loading: boolean; homeOwnsPlanLoading: boolean }

/**
 * Decides whether the home shows that the plan is loading, a problem with it, or neither. An objective always takes
 * precedence.
 */
export function getPlanDisplay({ status, loading, homeOwnsPlanLoading }: PlanProgress, hasObjective: boolean) {
  const isAwaited = status === PlanStatus.NOT_FETCHED || status === PlanStatus.GENERATING
  const isRetried = status === PlanStatus.FAILED && loading
  const planLoadingVisible = !hasObjective && (homeOwnsPlanLoading || isAwaited || isRetried)
  const needsRecovery = !hasObjective && !planLoadingVisible
  return {
    planLoadingVisible,
    planRecoveryVariant:
      needsRecovery && (status === PlanStatus.FAILED || status === PlanStatus.EMPTY) ? status : undefined,
  }
}

type PlanState = ReturnType<typeof usePlanStore.getState>

export type PlanRecoveryVariant = 'failed' | 'empty'

/** Returns the text that says what is wrong with the plan. */
export function getRecoveryTitle(variant: PlanRecoveryVariant, { retryAction }: Pick<PlanState, 'retryAction'>) {
  if (variant === 'empty') return 'new.home.plan.empty.title'
  const hasOnlyReadingFailed = !retryAction // the plan may be ready
  return hasOnlyReadingFailed ? 'error.screen.title' : 'error.plan.failed.title'
}

/** Returns undefined if there is a plan, "loading", or the text that says what is wrong with it. */
export function whyPlanIsMissing(state: PlanState) {
  if (state.plan) return undefined
  const { planRecoveryVariant } = getPlanDisplay(state, false)
  return planRecoveryVariant ? getRecoveryTitle(planRecoveryVariant, state) : 'loading'
}
