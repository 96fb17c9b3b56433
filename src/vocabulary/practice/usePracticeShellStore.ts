import { makeMutable, withSpring } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { create } from 'zustand'
import { useUserVocabStore } from '@/core/stores/useUserVocabStore'
import { isTablet } from '@/design/type'
import { usePracticeSessionStore } from './usePracticeSessionStore'

const SPRING = {
  ...(isTablet ? { mass: 1, damping: 30, stiffness: 260 } : { mass: 3, damping: 500, stiffness: 1000 }),
  // Ends the animation as soon as its motion is no longer visible. `then` of `close` would otherwise run too late.
  energyThreshold: 1e-6,
}

/**
 * Time until the phase changes from `opening` to `open`. Exercises and the voice room load only then, so that the
 * animation runs smoothly.
 */
const OPENING_MS = isTablet ? 340 : 500

type PracticeShellState = {
  phase: 'closed' | 'opening' | 'open' | 'closing'
  /** `then` runs when the practice has closed, unless the learner opens it again before that. */
  close: (then?: () => void) => void
  open: () => void
}

/** 0: the practice is a card on the home's progress page. 1: it fills the window. */
export const practiceProgress = makeMutable(0)

let openingTimer: ReturnType<typeof setTimeout> | undefined
let afterClosing: (() => void) | undefined

/**
 * Whether a closing practice can continue if the learner opens it again. It can't after its last exercise, or without
 * exercises.
 */
function canContinue() {
  const { controller } = usePracticeSessionStore.getState()
  if (!controller) return true
  const { loading, currentIndex, currentRoundExercises } = controller
  return loading || currentIndex < (currentRoundExercises?.length ?? 0)
}

export const usePracticeShellStore = create<PracticeShellState>()((set, get) => {
  function animateTo(phase: 'opening' | 'open' | 'closing') {
    const isClosing = phase === 'closing'
    set({ phase })
    clearTimeout(openingTimer)
    practiceProgress.set(
      withSpring(isClosing ? 0 : 1, SPRING, (finished) => {
        if (finished && isClosing) scheduleOnRN(finishClosing)
      }),
    )
  }

  function finishClosing() {
    set({ phase: 'closed' })
    usePracticeSessionStore.getState().resetSession()
    useUserVocabStore.getState().clearSmartPractice()
    const then = afterClosing
    afterClosing = undefined
    then?.()
  }

  return {
    phase: 'closed',
    open: () => {
      const { phase } = get()
      if (phase === 'opening' || phase === 'open') return
      if (phase === 'closing') {
        if (canContinue()) {
          afterClosing = undefined
          return animateTo('open')
        }
        // The practice is over, and a callback is waiting for it to close. Let that run first.
        if (afterClosing) return
        usePracticeSessionStore.getState().resetSession()
      }
      animateTo('opening')
      openingTimer = setTimeout(() => set({ phase: 'open' }), OPENING_MS)
    },
    close: (then) => {
      const { phase } = get()
      if (phase === 'closed') return
      afterClosing = then ?? afterClosing
      if (phase !== 'closing') animateTo('closing')
    },
  }
})
