import { makeMutable, withSpring } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { create } from 'zustand'
import { useUserVocabStore } from '@/core/stores/useUserVocabStore'
import { isTablet } from '@/design/type'
import { usePracticeSessionStore } from './usePracticeSessionStore'

const SPRING = {
  ...(isTablet ? { mass: 1, damping: 30, stiffness: 260 } : { mass: 3, damping: 500, stiffness: 1000 }),
  // It rests once nobody can see it move: what follows the closing waits for that.
  energyThreshold: 1e-6,
}

/** The opening shows a single card: the others and the voice room come when most of the way is done. */
const OPENING_MS = isTablet ? 340 : 500

type PracticeShellState = {
  phase: 'closed' | 'opening' | 'open' | 'closing'
  /** `then` runs once the home is back, unless the learner opens the practice again meanwhile. */
  close: (then?: () => void) => void
  open: () => void
}

/** 0 is the card on the home's progress page, 1 the practice that fills the window. Everything in between follows. */
export const practiceProgress = makeMutable(0)

let timer: ReturnType<typeof setTimeout> | undefined
let afterClosing: (() => void) | undefined

/** Whether a practice that is closing has something to come back to: not after its last exercise, nor without any. */
function canGoOn() {
  const { controller } = usePracticeSessionStore.getState()
  if (!controller) return true
  const { loading, currentIndex, currentRoundExercises } = controller
  return loading || currentIndex < (currentRoundExercises?.length ?? 0)
}

export const usePracticeShellStore = create<PracticeShellState>()((set, get) => {
  function move(phase: PracticeShellState['phase'], target: 0 | 1) {
    set({ phase })
    clearTimeout(timer)
    practiceProgress.set(
      withSpring(target, SPRING, (finished) => {
        if (finished && target === 0) scheduleOnRN(forgetPractice)
      }),
    )
  }

  function forgetPractice() {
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
      if (phase === 'closing') {
        if (canGoOn()) {
          afterClosing = undefined
          return move('open', 1)
        }
        // What follows a finished practice comes first.
        if (afterClosing) return
        usePracticeSessionStore.getState().resetSession()
      } else if (phase !== 'closed') return
      move('opening', 1)
      timer = setTimeout(() => set({ phase: 'open' }), OPENING_MS)
    },
    close: (then) => {
      afterClosing = then ?? afterClosing
      const { phase } = get()
      if (phase === 'closing' || phase === 'closed') return
      move('closing', 0)
    },
  }
})
