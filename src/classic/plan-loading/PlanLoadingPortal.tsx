import { useEffect, useEffectEvent, useState } from 'react'
import { PlanStatus } from '@/core/records/plan'
import { usePlanStore } from '@/core/stores/usePlanStore'
import { triggerHapticNotification } from '@/platform/haptics'
import { PlanLoadingErrorModal } from './PlanLoadingErrorModal'
import { PlanLoadingModal } from './PlanLoadingModal'

type Shown = 'nothing' | 'progress' | 'progress-after-error' | 'error'

/** Covers the classic screens while a plan is being made, whoever asked for it, and when that has failed. */
export function PlanLoadingPortal() {
  const isWorking = usePlanStore(({ loading, homeOwnsPlanLoading }) => loading && !homeOwnsPlanLoading)
  const [shown, setShown] = useState<Shown>(() => (hasNoPlan() ? 'error' : 'nothing'))
  /** The progress stays until the work has ended and its icon has drawn itself, whichever comes last. */
  const [isDrawn, setIsDrawn] = useState(false)

  const followWork = useEffectEvent(() => {
    if (!isWorking) return
    setIsDrawn(false)
    setShown(shown === 'error' ? 'progress-after-error' : 'progress')
  })
  useEffect(() => followWork(), [isWorking])
  useEffect(
    () =>
      usePlanStore.getState().subscribe((event) => {
        // A plan that could not be read is read again by itself.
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
        // The learner has no plan yet, has signed out, or has changed the language: other screens go on from here.
        const hasNothingToWaitFor = status === PlanStatus.EMPTY || (status === PlanStatus.NOT_FETCHED && !loading)
        if (status !== before.status && hasNothingToWaitFor) setShown('nothing')
      }),
    [],
  )

  const isOver = isDrawn && !isWorking
  if (shown === 'error') return <PlanLoadingErrorModal />
  if (shown === 'nothing' || isOver) return null
  return <PlanLoadingModal skipEntering={shown === 'progress-after-error'} onAnimationFinish={() => setIsDrawn(true)} />
}

/** The answer about the plan may be there before the classic screens are. */
function hasNoPlan() {
  const { status, plan } = usePlanStore.getState()
  return status === PlanStatus.FAILED && !plan
}
