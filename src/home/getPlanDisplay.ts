import { PlanStatus } from '@/core/records/plan'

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
