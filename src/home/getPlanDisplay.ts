import { PlanStatus } from '@/core/records/plan'

type PlanProgress = { status: PlanStatus; loading: boolean; homeOwnsPlanLoading: boolean }

/**
 * Decides whether the home shows that the plan is loading, a problem with it, or neither. An objective always takes
 * precedence. Retrying a failed plan counts as loading.
 */
export function getPlanDisplay({ status, loading, homeOwnsPlanLoading }: PlanProgress, hasObjective: boolean) {
  const isGenerating = status === PlanStatus.GENERATING || (status === PlanStatus.FAILED && loading)
  const planLoadingVisible = !hasObjective && (homeOwnsPlanLoading || isGenerating)
  const needsRecovery = !hasObjective && !planLoadingVisible
  return {
    planLoadingVisible,
    planRecoveryVariant:
      needsRecovery && (status === PlanStatus.FAILED || status === PlanStatus.EMPTY) ? status : undefined,
  }
}
