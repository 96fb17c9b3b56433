import type { BrimoConversationProps } from '@/stage/conversation/BrimoConversation'

/** One kind of conversation on the home, or a handoff, with everything that the stage needs to show it. */
export type StageFlow = {
  /** True from its start until the stage is home again. */
  active: boolean
  /** Called by the close button and by Back. Undefined during a handoff, which can't be closed. */
  close?: () => void
  /** Props that differ from those of an ordinary conversation. */
  view: Partial<BrimoConversationProps>
  /**
   * "turns": shows whose turn it is. "lobby": the tutor waits for the learner's first words. "plan": only the button
   * that opens the plan.
   */
  footer: 'turns' | 'lobby' | 'plan' | 'none'
}

/** Spring that moves the tutor from the header to the middle of the stage. Softer than the default. */
export const SOFT_DESCENT = { damping: 18, stiffness: 110, mass: 1, energyThreshold: 1e-5 }
