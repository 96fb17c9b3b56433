import { useUserOnboardingData } from '@/core/account/useUserOnboardingData'
import { readAnswers } from '@/handoff/answers'
import { useOnboardingHomeHandoffStore } from '@/handoff/useOnboardingHomeHandoffStore'

type Handoff = Parameters<ReturnType<typeof useOnboardingHomeHandoffStore.getState>['prepare']>[0]

/** The overlay above all screens takes over from here. */
export function handOver(handoff: Omit<Handoff, 'snapshot'>) {
  const generatedPlan = handoff.mode === 'signup' ? useUserOnboardingData.getState().generatedPlan : null
  useOnboardingHomeHandoffStore.getState().prepare({ ...handoff, snapshot: { ...readAnswers(), generatedPlan } })
}
