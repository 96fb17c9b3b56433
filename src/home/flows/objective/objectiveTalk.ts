import type { StageTalk } from '../../stage/StageTalk'

/** A conversation about an objective. */
export interface ObjectiveTalk extends StageTalk {
  /**
   * "reached": the tutor has reported the objective as reached, and may still be speaking. "celebrated": the
   * celebration has started.
   */
  goal: 'ahead' | 'reached' | 'celebrated'
  /** The ids can be 0, so compare them with `undefined`. */
  objectiveId?: number
  /** Title of the objective. The plan may already have moved on to the next one when this one is celebrated. */
  title?: string
  /** The objective's chapter, for the same reason. */
  chapterId?: number
  /** The new streak, if this conversation has increased it. */
  newStreak?: number
  /** Resolves when the tutor has left. */
  tutorLeft: Promise<void>
  markTutorLeft: () => void
}

export function createObjectiveDetails(objective: Pick<ObjectiveTalk, 'objectiveId' | 'title' | 'chapterId'>) {
  let markTutorLeft = () => {}
  const tutorLeft = new Promise<void>((resolve) => {
    markTutorLeft = resolve
  })
  return { ...objective, goal: 'ahead' as const, tutorLeft, markTutorLeft }
}
