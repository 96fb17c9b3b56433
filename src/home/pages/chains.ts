import type { ChainStep, StepStatus } from '@/shell-canvas/chapters'

/** True if the step is complete, or the learner has had a conversation about it. */
export const hasResults = ({ status, conversationIds }: ChainStep) =>
  status === 'completed' || !!conversationIds?.length

/**
 * Returns the index of the step up to which the chain is filled, in the compact card and in the open one. Undefined if
 * no step is complete. `currentStatuses`: the statuses that the current step can have.
 */
export function filledSteps(steps: ChainStep[], currentStatuses: readonly StepStatus[]) {
  const completedCount = steps.filter(({ status }) => status === 'completed').length
  if (completedCount === 0) return undefined
  const currentIndex = steps.findIndex(({ status }) => currentStatuses.includes(status))
  const whenOpen = currentIndex < 0 ? completedCount - 1 : currentIndex
  return { whenCompact: Math.max(0, whenOpen - 1), whenOpen }
}
