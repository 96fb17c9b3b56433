import { useEffect, useState } from 'react'
import { type AnalyticsProperties, analytics } from '@/platform/services/analytics'
import { type OnboardingFlowPhase, type OnboardingFlowVariant, REPORTED_STEPS } from './flowPhases'

/**
 * Reports each step of the onboarding to analytics once. Returns a function that reports a phase which the learner skips,
 * or a step within a phase.
 */
export function useStepReports(phase: OnboardingFlowPhase, source: OnboardingFlowVariant) {
  const [report] = useState(() => {
    const reported = new Set<string>()
    return (reportedPhase: OnboardingFlowPhase, stepWithin?: string, details?: AnalyticsProperties) => {
      const { step, step_name: phaseName } = REPORTED_STEPS[reportedPhase]
      const step_name = stepWithin ?? phaseName
      if (reported.has(step_name)) return
      reported.add(step_name)
      analytics.capture('user_onboarding_step_viewed', { step, step_name, source, ...details })
    }
  })
  useEffect(() => report(phase), [phase, report])
  return report
}
