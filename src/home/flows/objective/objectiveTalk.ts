/** One conversation about an objective, from the tap on Start until the stage is home again. */
export type ObjectiveTalk = {
  /**
   * "reached": the tutor has seen the objective reached, and still has the turn. "leaving": the stage goes home, or
   * has; whatever comes now is too late.
   */
  stage: 'talking' | 'reached' | 'completing' | 'leaving'
  startedAt: number
  /** The ids of a plan may be 0: a first plan counts from there. */
  chapterId?: number
  objectiveId?: number
  sessionId?: number
  /** Set by the practice that raised the streak. */
  newStreak?: number
  /** Settles when the tutor has closed the conversation. */
  ended: Promise<void>
  markEnded: () => void
}

export function createObjectiveTalk(ids: Pick<ObjectiveTalk, 'chapterId' | 'objectiveId'>): ObjectiveTalk {
  let markEnded = () => {}
  const ended = new Promise<void>((resolve) => {
    markEnded = resolve
  })
  return { ...ids, stage: 'talking', startedAt: Date.now(), ended, markEnded }
}
