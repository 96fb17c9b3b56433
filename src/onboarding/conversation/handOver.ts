import { useUserOnboardingData } from '@/core/account/useUserOnboardingData'
import { readAnswers } from '@/handoff/answers'
import { useOnboardingHomeHandoffStore } from '@/handoff/useOnboardingHomeHandoffStore'

type Handoff = Parameters<ReturnType<typeof useOnboardingHomeHandoffStore.getState>['prepare']>[0]

/** Starts the animated change to the home. `OnboardingHandoffOverlay` does the rest. */
export function handOver(handoff: Omit<Handoff, 'snapshot'>) {
  const generatedPlan = handoff.mode === 'signup' ? useUserOnboardingData.getState().generatedPlan : null
  useOnboardingHomeHandoffStore.getState().prepare({ ...handoff, snapshot: { ...readAnswers(), generatedPlan } })
}
