import { useEffect, useState } from 'react'
import { PlanStatus } from '@/core/records/plan'
import { usePlanStore } from '@/core/stores/usePlanStore'
import { triggerHapticNotification } from '@/platform/touch/haptics'
import { PlanLoadingErrorModal } from './PlanLoadingErrorModal'
import { PlanLoadingModal } from './PlanLoadingModal'

/** "progress-after-error" appears without a fade, because it replaces the error. */
type Cover = 'none' | 'progress' | 'progress-after-error' | 'error'

/** Covers the classic screens while a plan is being generated. If that fails, it shows an error with a retry. */
export function PlanLoadingPortal() {
  const [cover, setCover] = useState<Cover>('none')
  const removeCover = () => setCover('none')

  useEffect(() => {
    // The plan may have failed before this component subscribes.
    const { status, plan, subscribe } = usePlanStore.getState()
    if (status === PlanStatus.FAILED && !plan) setCover('error')
    return subscribe((event) => {
      // A failed request for the plan is repeated automatically, so the plan can still arrive after an error.
      if (event === 'done') return setCover((current) => (current === 'error' ? 'none' : current))
      setCover('error')
      triggerHapticNotification('error')
    })
  }, [])
  const isLoading = usePlanStore(({ loading, homeOwnsPlanLoading }) => loading && !homeOwnsPlanLoading)
  useEffect(() => {
    if (isLoading) setCover((current) => (current === 'error' ? 'progress-after-error' : 'progress'))
  }, [isLoading])
  useEffect(
    () =>
      usePlanStore.subscribe(({ status, loading }, before) => {
        // There is no plan to wait for: none exists yet, or the learner has signed out or changed the language.
        const hasNothingToWaitFor = status === PlanStatus.EMPTY || (status === PlanStatus.NOT_FETCHED && !loading)
        if (status !== before.status && hasNothingToWaitFor) removeCover()
      }),
    [],
  )

  if (cover === 'none') return null
  if (cover === 'error') return <PlanLoadingErrorModal onClose={removeCover} />
  return <PlanLoadingModal skipEntering={cover === 'progress-after-error'} onAnimationFinish={removeCover} />
}
