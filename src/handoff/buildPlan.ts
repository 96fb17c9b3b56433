import { PlanStatus } from '@/core/records/plan'
import { captureError } from '@/core/report'
import { usePlanStore } from '@/core/stores/usePlanStore'
import { useToastStore } from '@/core/stores/useToastStore'
import { getLocalizedText } from '@/core/texts/useLocalization'
import { showAlert } from '@/platform/dialogs/alert'
import { waitForHomePlan } from './waitForHomePlan'

type PlanRequest = {
  generate: () => Promise<void>
  isOver: () => boolean
  onReady: () => void
}

/**
 * Requests a new plan with `generate`, and waits until the home can show it, or until it takes too long. After a
 * failure, the learner can try again with the same answers.
 */
export async function buildPlan({ generate, isOver, onReady }: PlanRequest) {
  let requestPlan = generate
  while (!isOver()) {
    try {
      await requestPlan()
      requestPlan = usePlanStore.getState().retry // the store knows the request now
      await waitForHomePlan()
      if (hasStatus(PlanStatus.READY)) onReady()
      if (!hasStatus(PlanStatus.FAILED)) return
    } catch (error) {
      captureError('[buildPlan] Failed to request a plan', error)
    }
    if (isOver() || !(await confirmRetry())) return
  }
}

const hasStatus = (status: PlanStatus) => usePlanStore.getState().status === status

/** Asks the learner whether to try again. */
function confirmRetry() {
  useToastStore.getState().clear() // `usePlanStore` may have reported the same failure
  return new Promise<boolean>((resolve) => {
    showAlert(
      getLocalizedText('error.plan.failed.title'),
      getLocalizedText('error.plan.generation.message'),
      [
        { text: getLocalizedText('common.cancel'), style: 'cancel', onPress: () => resolve(false) },
        { text: getLocalizedText('error.plan.failed.retry'), onPress: () => resolve(true) },
      ],
      { cancelable: false },
    )
  })
}
