import { useEffect, useReducer } from 'react'
import { PlanStatus } from '@/core/records/plan'
import { usePlanStore } from '@/core/stores/usePlanStore'
import { triggerHapticNotification } from '@/platform/haptics'
import { PlanLoadingErrorModal } from './PlanLoadingErrorModal'
import { PlanLoadingModal } from './PlanLoadingModal'

/** What covers the classic screens. "progress-after-error" appears without a fade, because it replaces the error. */
type Phase = 'hidden' | 'progress' | 'progress-after-error' | 'error'

type PlanLoadingEvent =
  | 'started'
  /** The plan has arrived. `PlanLoadingModal` still has to finish its animation. */
  | 'planArrived'
  | 'failed'
  /** `PlanLoadingModal` has finished its last animation. */
  | 'animationFinished'
  /** There is no plan to wait for, or the learner continues with the old one. */
  | 'cancelled'

function nextPhase(phase: Phase, event: PlanLoadingEvent): Phase {
  switch (event) {
    case 'started':
      return phase === 'error' ? 'progress-after-error' : 'progress'
    case 'planArrived':
      // A failed request for the plan is repeated automatically, so the plan can still arrive after an error.
      return phase === 'error' ? 'hidden' : phase
    case 'failed':
      return 'error'
    case 'animationFinished':
    case 'cancelled':
      return 'hidden'
  }
}

/** Covers the classic screens while a plan is being generated. If that fails, it shows an error with a retry. */
export function PlanLoadingPortal() {
  const [phase, send] = useReducer(nextPhase, 'hidden')
  const isLoading = usePlanStore(({ loading, homeOwnsPlanLoading }) => loading && !homeOwnsPlanLoading)
  useEffect(() => {
    // The plan may have failed before this component subscribes.
    const { status, plan } = usePlanStore.getState()
    if (status === PlanStatus.FAILED && !plan) send('failed')
    return usePlanStore.getState().subscribe((event) => {
      if (event === 'done') return send('planArrived')
      send('failed')
      triggerHapticNotification('error')
    })
  }, [])
  useEffect(() => {
    if (isLoading) send('started')
  }, [isLoading])
  useEffect(
    () =>
      usePlanStore.subscribe(({ status, loading }, before) => {
        // There is no plan to wait for: none exists yet, or the learner has signed out or changed the language.
        const hasNothingToWaitFor = status === PlanStatus.EMPTY || (status === PlanStatus.NOT_FETCHED && !loading)
        if (status !== before.status && hasNothingToWaitFor) send('cancelled')
      }),
    [],
  )

  if (phase === 'hidden') return null
  if (phase === 'error') return <PlanLoadingErrorModal onClose={() => send('cancelled')} />
  return (
    <PlanLoadingModal
      skipEntering={phase === 'progress-after-error'}
      onAnimationFinish={() => send('animationFinished')}
    />
  )
}
