import { useRef } from 'react'
import { captureWarning } from '@/core/report'
import { useTimers } from '@/design/motion/useTimers'
import { askForStoreReview } from '@/platform/dialogs/storeReview'
import { analytics } from '@/platform/services/analytics'
import type { OnboardingFlowVariant } from './flowPhases'

const DELAY_MS = 1000

/** Asks once for a review in the app store, if the learner looks at the plan preview for a moment. */
export function useStoreReview(source: OnboardingFlowVariant) {
  const hasRequestedRef = useRef(false)
  const timers = useTimers()
  return {
    schedule() {
      if (hasRequestedRef.current) return
      timers.after(DELAY_MS, () => {
        hasRequestedRef.current = true
        analytics.capture('store_review_requested', { placement: 'plan_preview', source })
        askForStoreReview().catch((error) => captureWarning('[onboarding] Failed to ask for a review', error))
      })
    },
    cancel: timers.clear,
  }
}
