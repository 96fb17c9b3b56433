import { useEffect, useEffectEvent, useState } from 'react'
import { PlanStatus } from '@/core/records/plan'
import { usePlanStore } from '@/core/stores/usePlanStore'
import { triggerHapticNotification } from '@/platform/haptics'
import { PlanLoadingErrorModal } from './PlanLoadingErrorModal'
import { PlanLoadingModal } from './PlanLoadingModal'

type Shown = 'nothing' | 'progress' | 'progress-after-error' | 'error'

/** Covers the classic screens while a plan is being generated. If that fails, it shows an error with a retry. */
export function PlanLoadingPortal() {
  const isLoading = usePlanStore(({ loading, homeOwnsPlanLoading }) => loading && !homeOwnsPlanLoading)
  const [shown, setShown] = useState<Shown>(() => (hasPlanFailed() ? 'error' : 'nothing'))
  /**
   * True after the last animation of `PlanLoadingModal`. The modal stays until then, even if the plan is ready
   * earlier.
   */
  const [isAnimationFinished, setIsAnimationFinished] = useState(false)

  const showProgress = useEffectEvent(() => {
    if (!isLoading) return
    setIsAnimationFinished(false)
    setShown(shown === 'error' ? 'progress-after-error' : 'progress')
  })
  useEffect(() => showProgress(), [isLoading])
  useEffect(
    () =>
      usePlanStore.getState().subscribe((event) => {
        // A failed request for the plan is repeated automatically, so the plan can still arrive after an error.
        if (event === 'done') setShown((before) => (before === 'error' ? 'nothing' : before))
        if (event !== 'force-stop') return
        setShown('error')
        triggerHapticNotification('error')
      }),
    [],
  )
  useEffect(
    () =>
      usePlanStore.subscribe(({ status, loading }, before) => {
        // There is no plan to wait for: none exists yet, or the learner has signed out or changed the language.
        const hasNothingToWaitFor = status === PlanStatus.EMPTY || (status === PlanStatus.NOT_FETCHED && !loading)
        if (status !== before.status && hasNothingToWaitFor) setShown('nothing')
      }),
    [],
  )

  const isFinished = isAnimationFinished && !isLoading
  if (shown === 'error') return <PlanLoadingErrorModal onClose={() => setShown('nothing')} />
  if (shown === 'nothing' || isFinished) return null
  return (
    <PlanLoadingModal
      skipEntering={shown === 'progress-after-error'}
      onAnimationFinish={() => setIsAnimationFinished(true)}
    />
  )
}

/** Returns true if the plan could not be loaded before this component was mounted. */
function hasPlanFailed() {
  const { status, plan } = usePlanStore.getState()
  return status === PlanStatus.FAILED && !plan
}
