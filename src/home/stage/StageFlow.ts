import type { BrimoConversationProps } from '@/stage/conversation/BrimoConversation'

/** One kind of conversation on the home's stage, as the stage draws it. */
export type StageFlow = {
  /** It has the stage. */
  active: boolean
  /** What the close button does. */
  close: () => void
  /** How it differs from an ordinary conversation. */
  view: Partial<BrimoConversationProps>
  /** "turns": whose turn it is. "lobby": the tutor waits for the first words. "plan": only the way to the plan. */
  footer: 'turns' | 'lobby' | 'plan' | 'none'
}

/** Back from the header, softer than the stage's own way. */
export const SOFT_DESCENT = { damping: 18, stiffness: 110, mass: 1, energyThreshold: 1e-5 }
