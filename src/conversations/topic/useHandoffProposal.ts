import { create } from 'zustand'
import type { RouterProposed } from '@/core/records/router'

/** The tutor's wish to turn a free chat into a lesson or a roleplay. */
export type ChatProposal = Extract<RouterProposed, { mode: 'free_chat' }>

type HandoffProposalState = {
  proposal: ChatProposal | null
  setProposal: (proposal: ChatProposal) => void
  clear: () => void
}

/** Waits here until the screen opens that lets the learner confirm it. */
export const useHandoffProposal = create<HandoffProposalState>()((set) => ({
  proposal: null,
  setProposal: (proposal) => set({ proposal }),
  clear: () => set({ proposal: null }),
}))
