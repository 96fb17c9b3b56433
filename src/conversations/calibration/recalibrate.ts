import { getLearnerId } from '@/core/account/useAuth'
import { usePlanStore } from '@/core/stores/usePlanStore'
import { useUserLanguagesStore } from '@/core/stores/useUserLanguagesStore'
import { buildPlan } from '@/handoff/buildPlan'
import {
  isHandoffActivePhase,
  trackHandoff,
  useOnboardingHomeHandoffStore,
} from '@/handoff/useOnboardingHomeHandoffStore'
import { analytics } from '@/platform/services/analytics'
import type { CalibrationProposal } from './useCalibrationProposal'

/** Generates a new plan for the goal or the level that the learner has confirmed. The home shows the progress. */
export async function recalibrate(language: string, { action, params }: CalibrationProposal) {
  const { insights, ...change } = params
  const event = { language, action }
  const { phase, prepare, requestFinish } = useOnboardingHomeHandoffStore.getState()
  if (isHandoffActivePhase(phase)) return // the learner has tapped twice
  prepare({ mode: 'calibration' })
  const hasHandoffEnded = trackHandoff()
  analytics.capture('calibration_generate_plan_started', event)
  const { generatePlanCalibrated } = usePlanStore.getState()
  await buildPlan({
    generate: () => generatePlanCalibrated(language, change, insights),
    isOver: hasHandoffEnded,
    onReady: () => analytics.capture('calibration_generate_plan_completed', event),
  })
  // Also after a failure: the home then shows the old plan.
  if (!hasHandoffEnded()) requestFinish()
  const userId = getLearnerId()
  // Load the languages again, because they contain the level.
  if (userId) await useUserLanguagesStore.getState().fetchUserLanguages(userId)
}
