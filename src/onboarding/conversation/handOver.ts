import { readAnswers } from '@/handoff/answers'
import { useOnboardingHomeHandoffStore } from '@/handoff/useOnboardingHomeHandoffStore'

type Handoff = Parameters<ReturnType<typeof useOnboardingHomeHandoffStore.getState>['prepare']>[0]

/** Starts the animated change to the home. `OnboardingHandoffOverlay` does the rest. */
export function handOver(handoff: Omit<Handoff, 'answers'>) {
  useOnboardingHomeHandoffStore.getState().prepare({ ...handoff, answers: readAnswers() })
}
