import { create } from 'zustand'
import type { RouterProposed } from '@/core/records/router'

/** The tutor's proposal to turn a free chat into a lesson or a roleplay. */
export type ChatProposal = Extract<RouterProposed, { mode: 'free_chat' }>

type HandoffProposalState = {
  proposal: ChatProposal | null
  setProposal: (proposal: ChatProposal) => void
  clear: () => void
}

/** Passes the tutor's proposal to the screen that asks the learner to confirm it. */
export const useHandoffProposal = create<HandoffProposalState>()((set) => ({
  proposal: null,
  setProposal: (proposal) => set({ proposal }),
  clear: () => set({ proposal: null }),
}))
