import { create } from 'zustand'

type CalibrationStartRequestState = {
  requested: boolean
  /** What the talk is to be about, such as "adjust_goals". */
  intent: string | null
  request: (intent?: string) => void
  clear: () => void
}

/** Asks the home to start a talk about the learner's goals or level. */
export const useCalibrationStartRequest = create<CalibrationStartRequestState>()((set) => ({
  requested: false,
  intent: null,
  request: (intent) => set({ requested: true, intent: intent ?? null }),
  clear: () => set({ requested: false, intent: null }),
}))
