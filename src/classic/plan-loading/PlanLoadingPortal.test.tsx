/*
 * Checks that `PlanLoadingPortal` notices a failure that happened before it subscribed to the
 * store.
 */
import { render, screen } from '@testing-library/react'
import { useLayoutEffect } from 'react'
import { PlanStatus } from '@/core/records/plan'
import { usePlanStore } from '@/core/stores/usePlanStore'
import { PlanLoadingPortal } from './PlanLoadingPortal'

jest.mock('./PlanLoadingModal', () => ({}))
jest.mock('./PlanLoadingErrorModal', () => ({ PlanLoadingErrorModal: () => 'Retry' }))

it('offers a retry if the plan fails while the classic home is being mounted', async () => {
  render(
    <>
      <PlanLoadingPortal />
      <FailingPlan />
    </>,
  )
  expect(await screen.findByText('Retry')).toBeTruthy()
})

function FailingPlan() {
  // Layout effects run before the passive effects of the same mount, so the status is already
  // FAILED when the portal's effect reads it.
  useLayoutEffect(() => usePlanStore.setState({ status: PlanStatus.FAILED }), [])
  return null
}
