import { create } from 'zustand'
import type { GoogleCredential } from '@/core/account/signInWithGoogle'

/**
 * idle → (prewarm) → teleported → home-staged → (building) → finishing → done
 * "prewarm": the overlay is rendered, but invisible.
 * "teleported": the overlay is visible, and the home opens behind it.
 * "home-staged": the home is ready.
 * "building": the overlay is gone, and a plan is being generated.
 * "finishing": the home returns to its normal layout.
 */
export type OnboardingHandoffPhase =
  'idle' | 'prewarm' | 'teleported' | 'home-staged' | 'building' | 'finishing' | 'done'

export type OnboardingHandoffMode =
  'signup' | 'returning-user-signin' | 'returning-user-signout' | 'new-language' | 'new-language-cancel' | 'calibration'

type HandoffData = {
  /** Position of the tutor when the handoff starts: "body" is the middle of the screen. Null means "header". */
  cancelPose: 'header' | 'body' | null
  /** Shape of the tutor when the handoff starts: the animated character ("core"), or four still pills. */
  cancelLayer: 'core' | 'pills' | null
  /** The Google account with which the learner signs up. Null if they have signed in before. */
  credential: GoogleCredential | null
}

interface HandoffState extends HandoffData {
  phase: OnboardingHandoffPhase
  mode: OnboardingHandoffMode | null
  signoutAnimationDone: boolean
  /** Number of handoffs so far. Lets asynchronous code notice that its handoff has been replaced. */
  transitionId: number
}

interface HandoffStore extends HandoffState {
  prewarm: (pose?: HandoffData['cancelPose'], layer?: HandoffData['cancelLayer']) => void
  prepare: (handoff: { mode: OnboardingHandoffMode } & Partial<HandoffData>) => void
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
  credential: null,
  signoutAnimationDone: false,
} satisfies Partial<HandoffState>

/**
 * Coordinates the animated change between a conversation and the home, in which several components take part. Calls
 * that don't fit the current phase are ignored, so late and repeated calls do no harm.
 */
export const useOnboardingHomeHandoffStore = create<HandoffStore>()((set, get) => {
  const changePhase = (from: OnboardingHandoffPhase[], phase: OnboardingHandoffPhase) => {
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
    prepare: ({ mode, ...data }) => {
      if (isHandoffActivePhase(get().phase)) return
      const transitionId = get().transitionId + 1
      if (mode === 'calibration') set({ ...EMPTY, mode, transitionId, phase: 'building' })
      else set({ ...EMPTY, ...data, mode, transitionId, phase: 'teleported' })
    },
    markHomeReady: () => changePhase(['teleported'], 'home-staged'),
    beginBuilding: () => changePhase(['teleported', 'home-staged'], 'building'),
    requestFinish: () => changePhase(ACTIVE_PHASES, 'finishing'),
    finish: () => set({ ...EMPTY, phase: 'done' }),
    reset: () => set({ ...EMPTY, phase: 'idle' }),
    signalSignoutAnimationDone: () => set({ signoutAnimationDone: true }),
  }
})

const ACTIVE_PHASES: OnboardingHandoffPhase[] = ['teleported', 'home-staged', 'building', 'finishing']

export const isHandoffActivePhase = (phase: OnboardingHandoffPhase) => ACTIVE_PHASES.includes(phase)

/** Returns a function that returns true once the current handoff has ended, or another one has replaced it. */
export function trackHandoff() {
  const { transitionId } = useOnboardingHomeHandoffStore.getState()
  return () => {
    const now = useOnboardingHomeHandoffStore.getState()
    return now.transitionId !== transitionId || !isHandoffActivePhase(now.phase)
  }
}

/**
 * True while the home opens for a returning learner. The home then starts in the layout of a conversation, and
 * animates into its normal layout.
 */
export const selectReturningUserSignInRevealActive = ({ mode, phase }: Pick<HandoffState, 'mode' | 'phase'>) =>
  mode === 'returning-user-signin' && isHandoffActivePhase(phase)
