import { create } from 'zustand'
import type { RouterProposed } from '@/core/records/router'

/** The goal or the level that the tutor proposes. */
export type CalibrationProposal = Extract<RouterProposed, { mode: 'calibration' }>

type CalibrationProposalState = {
  proposal: CalibrationProposal | null
  setProposal: (proposal: CalibrationProposal) => void
  clear: () => void
}

/** Passes the tutor's proposal to the screen that asks the learner to confirm it. */
export const useCalibrationProposal = create<CalibrationProposalState>()((set) => ({
  proposal: null,
  setProposal: (proposal) => set({ proposal }),
  clear: () => set({ proposal: null }),
}))
