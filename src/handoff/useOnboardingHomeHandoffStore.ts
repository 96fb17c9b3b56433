import { create } from 'zustand'
import type { OnboardingPlan } from '@/core/records/plan'
import type { OnboardingAnswers } from './answers'

/**
 * idle → (prewarm) → teleported → home-staged → (building) → finishing → done.
 * "prewarm": the cover draws itself, unseen. "teleported": it covers the change to the home. "home-staged": the home
 * stands ready behind it. "building": the cover is gone, a plan is made. "finishing": the home returns to its idle pose.
 */
export type OnboardingHandoffPhase =
  'idle' | 'prewarm' | 'teleported' | 'home-staged' | 'building' | 'finishing' | 'done'

export type OnboardingHandoffMode =
  'signup' | 'returning-user-signin' | 'returning-user-signout' | 'new-language' | 'new-language-cancel' | 'calibration'

/** What the account step obtained from the provider. */
export type OnboardingAuthPayload = {
  provider: 'google'
  token: string
}

/** The onboarding's answers; the first plan with them, if it is ready. */
export interface OnboardingHandoffSnapshot extends OnboardingAnswers {
  generatedPlan: OnboardingPlan | null
}

type Cargo = {
  /** Where the tutor stood on the surface that is left, and what drew it there. */
  cancelPose: 'header' | 'body' | null
  cancelLayer: 'core' | 'pills' | null
  authPayload: OnboardingAuthPayload | null
  snapshot: OnboardingHandoffSnapshot | null
}

interface HandoffState extends Cargo {
  phase: OnboardingHandoffPhase
  mode: OnboardingHandoffMode | null
  signoutAnimationDone: boolean
  /** Counts the hand-overs, so that late work of one doesn't act on the next. */
  transitionId: number
}

interface HandoffStore extends HandoffState {
  prewarm: (pose?: Cargo['cancelPose'], layer?: Cargo['cancelLayer']) => void
  prepare: (handoff: { mode: OnboardingHandoffMode } & Partial<Cargo>) => void
  markHomeReady: () => void
  beginBuilding: () => void
  requestFinish: () => void
  finish: () => void
  reset: () => void
  signalSignoutAnimationDone: () => void
}

const EMPTY = {
  mode: null,
  cancelPose: null,
  cancelLayer: null,
  authPayload: null,
  snapshot: null,
  signoutAnimationDone: false,
} satisfies Partial<HandoffState>

/**
 * Carries a learner between a conversation surface and the home. Many take part and none owns the whole road: this is
 * where they meet. What a phase doesn't allow is ignored, so late and repeated calls do no harm.
 */
export const useOnboardingHomeHandoffStore = create<HandoffStore>()((set, get) => {
  const move = (from: OnboardingHandoffPhase[], phase: OnboardingHandoffPhase) => {
    if (from.includes(get().phase)) set({ phase })
  }
  return {
    phase: 'idle',
    transitionId: 0,
    ...EMPTY,
    prewarm: (cancelPose = null, cancelLayer = null) => {
      const { phase } = get()
      if (phase === 'idle' || phase === 'done') set({ phase: 'prewarm', cancelPose, cancelLayer })
    },
    prepare: ({ mode, ...cargo }) => {
      if (isHandoffActivePhase(get().phase)) return
      const transitionId = get().transitionId + 1
      if (mode === 'calibration') set({ ...EMPTY, mode, transitionId, phase: 'building' })
      else set({ ...EMPTY, ...cargo, mode, transitionId, phase: 'teleported' })
    },
    markHomeReady: () => move(['teleported'], 'home-staged'),
    beginBuilding: () => move(['teleported', 'home-staged'], 'building'),
    requestFinish: () => move(ACTIVE_PHASES, 'finishing'),
    finish: () => set({ ...EMPTY, phase: 'done' }),
    reset: () => set({ ...EMPTY, phase: 'idle' }),
    signalSignoutAnimationDone: () => set({ signoutAnimationDone: true }),
  }
})

const ACTIVE_PHASES: OnboardingHandoffPhase[] = ['teleported', 'home-staged', 'building', 'finishing']

export const isHandoffActivePhase = (phase: OnboardingHandoffPhase) => ACTIVE_PHASES.includes(phase)

/** A learner with an account arrives: the home starts in conversation pose and comes down. */
export const selectReturningUserSignInRevealActive = ({ mode, phase }: Pick<HandoffState, 'mode' | 'phase'>) =>
  mode === 'returning-user-signin' && isHandoffActivePhase(phase)
