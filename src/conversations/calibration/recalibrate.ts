import { useAuth } from '@/core/account/useAuth'
import { captureError } from '@/core/report'
import { usePlanStore } from '@/core/stores/usePlanStore'
import { useToastStore } from '@/core/stores/useToastStore'
import { useUserLanguagesStore } from '@/core/stores/useUserLanguagesStore'
import { useOnboardingHomeHandoffStore } from '@/handoff/useOnboardingHomeHandoffStore'
import { analytics } from '@/platform/analytics'
import type { CalibrationProposal } from './useCalibrationProposal'

/** Generates a new plan for the goal or the level that the learner has confirmed. The home shows the progress. */
export async function recalibrate(language: string, { action, params }: CalibrationProposal) {
  const { insights, ...change } = params
  const event = { language, action }
  analytics.capture('calibration_generate_plan_started', event)
  try {
    await usePlanStore.getState().generatePlanCalibrated(language, change, insights)
    analytics.capture('calibration_generate_plan_completed', event)
    const userId = useAuth.getState().session?.user.id
    // Load the languages again, because they contain the level.
    if (userId) await useUserLanguagesStore.getState().fetchUserLanguages(userId)
  } catch (error) {
    captureError('[calibration-confirm] failed to regenerate plan', error)
    useToastStore.getState().showError('error.plan.failed.title')
    useOnboardingHomeHandoffStore.getState().reset()
  }
}
