import type { BrimoConversationProps } from '@/stage/conversation/BrimoConversation'

/** "new_onboarding": a new learner. "new_language": a learner adds a language from the home. */
export type OnboardingFlowVariant = 'new_onboarding' | 'new_language'

/** In their order. */
const PHASES = [
  'microphone',
  'notifications',
  'conversation',
  // The talk is over: the pills become the character, which sums up and moves into the header.
  'recap-prep',
  'recap',
  'recap-morph',
  'plan',
  'account',
  'account-handoff',
] as const
export type OnboardingFlowPhase = (typeof PHASES)[number]

export const isPhaseFrom = (phase: OnboardingFlowPhase, first: OnboardingFlowPhase) =>
  PHASES.indexOf(phase) >= PHASES.indexOf(first)

export const isPermissionPhase = (phase: OnboardingFlowPhase) => phase === 'microphone' || phase === 'notifications'

/** After the talk the tutor is held: it sums up, and makes room for what comes of it. */
export const TUTOR_POSES: Partial<Record<OnboardingFlowPhase, BrimoConversationProps['pose']>> = {
  'recap-prep': 'core-soon',
  recap: 'core',
  'recap-morph': 'header',
  plan: 'header',
  account: 'header',
  'account-handoff': 'header',
}

/** The steps as they are reported; what the recap consists of is one. */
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
