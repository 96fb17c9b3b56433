import type { BrimoConversationProps } from '@/stage/conversation/BrimoConversation'

/** "new_onboarding": for new learners. "new_language": for learners who add a language. */
export type OnboardingFlowVariant = 'new_onboarding' | 'new_language'

/** In chronological order. */
const PHASES = [
  'microphone',
  'notifications',
  'conversation',
  // The conversation is over. The tutor changes from pills to the character, sums up, and moves into the header.
  'recap-prep',
  'recap',
  'recap-morph',
  'plan',
  'account',
  'account-handoff',
] as const
export type OnboardingFlowPhase = (typeof PHASES)[number]

/** Returns whether `phase` is `target` or a later phase. */
export const hasReached = (phase: OnboardingFlowPhase, target: OnboardingFlowPhase) =>
  PHASES.indexOf(phase) >= PHASES.indexOf(target)

export const isPermissionPhase = (phase: OnboardingFlowPhase) => phase === 'microphone' || phase === 'notifications'

/** Pose of the tutor in the phases after the conversation. */
export const TUTOR_POSES: Partial<Record<OnboardingFlowPhase, BrimoConversationProps['pose']>> = {
  'recap-prep': 'core-soon',
  recap: 'core',
  'recap-morph': 'header',
  plan: 'header',
  account: 'header',
  'account-handoff': 'header',
}

/** Number and name of each phase in analytics. The three phases of the recap count as one step. */
export const REPORTED_STEPS: Record<OnboardingFlowPhase, { step: number; step_name: string }> = {
  microphone: { step: 2, step_name: 'microphone' },
  notifications: { step: 3, step_name: 'notifications' },
  conversation: { step: 4, step_name: 'conversation' },
  'recap-prep': { step: 5, step_name: 'recap' },
  recap: { step: 5, step_name: 'recap' },
  'recap-morph': { step: 5, step_name: 'recap' },
  plan: { step: 6, step_name: 'plan_preview' },
  account: { step: 7, step_name: 'account' },
  'account-handoff': { step: 8, step_name: 'account_handoff' },
}
