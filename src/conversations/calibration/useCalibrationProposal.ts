import { create } from 'zustand'
import type { RouterProposed } from '@/core/records/router'

/** The goal or the level that the tutor would set. */
export type CalibrationProposal = Extract<RouterProposed, { mode: 'calibration' }>

type CalibrationProposalState = {
  proposal: CalibrationProposal | null
  setProposal: (proposal: CalibrationProposal) => void
  clear: () => void
}

/** Waits here until the screen opens that lets the learner confirm it. */
export const useCalibrationProposal = create<CalibrationProposalState>()((set) => ({
  proposal: null,
  setProposal: (proposal) => set({ proposal }),
  clear: () => set({ proposal: null }),
}))
