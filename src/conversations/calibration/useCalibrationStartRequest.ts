import { create } from 'zustand'

type CalibrationStartRequestState = {
  requested: boolean
  /** Subject of the conversation, such as "adjust_goals". */
  intent: string | null
  request: (intent?: string) => void
  clear: () => void
}

/** Requests that the home starts a conversation about the learner's goals or level. */
export const useCalibrationStartRequest = create<CalibrationStartRequestState>()((set) => ({
  requested: false,
  intent: null,
  request: (intent) => set({ requested: true, intent: intent ?? null }),
  clear: () => set({ requested: false, intent: null }),
}))
