export type StageTalkKind = 'session' | 'free_chat' | 'calibration'

/** One conversation on the home, from its start until the stage is home again. */
export type StageTalk = {
  /** Set when the server has created the conversation. Can be 0. */
  id?: number
  /** The tutor has reported that the conversation has reached its purpose. It may still be speaking. */
  isDone?: true
  /** The stage is returning home, or has returned. Ignore everything that arrives for this conversation. */
  isOver: boolean
}
