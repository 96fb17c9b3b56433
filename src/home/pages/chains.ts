import type { Objective } from '@/core/records/plan'
import { type ChainStep, objectivesToChainSteps, type StepStatus } from '@/shell-canvas/chapters'

/** Returns the steps of a chapter. `type` is the small label above each title. */
export const objectiveChain = (objectives: Objective[], type: string): ChainStep[] =>
  objectivesToChainSteps(objectives).map((step) => ({ ...step, type }))

/** True if the step is complete, or the learner has had a conversation about it. */
export const hasResults = ({ status, conversationIds }: ChainStep) =>
  status === 'completed' || !!conversationIds?.length

/**
 * Returns the steps up to which the chain is filled: `start` in the compact card, `end` in the open one. Undefined if
 * no step is complete.
 */
export function fillRange(steps: ChainStep[], present: readonly StepStatus[]) {
  const done = steps.filter(({ status }) => status === 'completed').length
  if (done === 0) return undefined
  const index = steps.findIndex(({ status }) => present.includes(status))
  const end = index < 0 ? done - 1 : index
  return { start: Math.max(0, end - 1), end }
}
