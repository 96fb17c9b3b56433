import type { StageTalk } from '../../stage/useStageConversation'

/** One conversation about an objective. */
export interface ObjectiveTalk extends StageTalk {
  /** "reached": the tutor has seen the objective reached, and still has the turn. "celebrated": the talk has ended so. */
  goal: 'ahead' | 'reached' | 'celebrated'
  /** The ids of a plan may be 0: a first plan counts from there. */
  chapterId?: number
  objectiveId?: number
  /** Set by the practice that raised the streak. */
  newStreak?: number
  /** Settles when the tutor has closed the conversation. */
  ended: Promise<void>
  markEnded: () => void
}

export function aboutObjective(ids: Pick<ObjectiveTalk, 'chapterId' | 'objectiveId'>) {
  let markEnded = () => {}
  const ended = new Promise<void>((resolve) => {
    markEnded = resolve
  })
  return { ...ids, goal: 'ahead' as const, ended, markEnded }
}
