/*
 * Runs `buildPlan` with the real plan store for a plan that is still being generated when the wait
 * for the home ends.
 */
import { PlanStatus } from '@/core/records/plan'
import { usePlanStore } from '@/core/stores/usePlanStore'
import { wait } from '@/core/waiting'
import { buildPlan } from './buildPlan'

// Resolves at once, as the real wait does when its 45 seconds run out.
jest.mock('./waitForHomePlan', () => ({ waitForHomePlan: async () => {} }))

it('reports a plan that is ready after the home has stopped waiting for it', async () => {
  const onReady = jest.fn()
  const generate = async () => usePlanStore.setState({ loading: true, status: PlanStatus.GENERATING })
  await buildPlan({ generate, isOver: () => false, onReady })
  expect(onReady).not.toHaveBeenCalled()
  usePlanStore.setState({ loading: false, status: PlanStatus.READY })
  await wait(0)
  expect(onReady).toHaveBeenCalledTimes(1)
})
