import { PlanStatus } from '@/core/records/plan'

type PlanProgress = { status: PlanStatus; loading: boolean; homeOwnsPlanLoading: boolean }

/** An objective to talk about beats everything else. A failed plan that is tried again counts as loading. */
export function planOnHome({ status, loading, homeOwnsPlanLoading }: PlanProgress, hasObjective: boolean) {
  const isMade = status === PlanStatus.GENERATING || (status === PlanStatus.FAILED && loading)
  const planLoadingVisible = !hasObjective && (homeOwnsPlanLoading || isMade)
  const needsRecovery = !hasObjective && !planLoadingVisible
  return {
    planLoadingVisible,
    planRecoveryVariant:
      needsRecovery && (status === PlanStatus.FAILED || status === PlanStatus.EMPTY) ? status : undefined,
  }
}
