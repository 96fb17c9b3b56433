import type { Objective } from '@/core/records/plan'
import { type ChainStep, objectivesToChainSteps, type StepStatus } from '@/shell-canvas/chapters'

/** A chapter's steps, with the learner's word for an objective above each title. */
export const objectiveChain = (objectives: Objective[], type: string): ChainStep[] =>
  objectivesToChainSteps(objectives).map((step) => ({ ...step, type }))

/** There is something to read about a step once it is done, or has been talked about. */
export const hasResults = ({ status, conversationIds }: ChainStep) =>
  status === 'completed' || !!conversationIds?.length

/** How far the chain is painted as gone: up to the step before the present one, and on to it as the card opens. */
export function fillRange(steps: ChainStep[], present: readonly StepStatus[]) {
  const done = steps.filter(({ status }) => status === 'completed').length
  if (done === 0) return undefined
  const index = steps.findIndex(({ status }) => present.includes(status))
  const end = index < 0 ? done - 1 : index
  return { start: Math.max(0, end - 1), end }
}
