import { makeMutable, withSpring } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { create } from 'zustand'
import { useUserVocabStore } from '@/core/stores/useUserVocabStore'
import { isTablet } from '@/design/type'

const SPRING = {
  ...(isTablet ? { mass: 1, damping: 30, stiffness: 260 } : { mass: 3, damping: 500, stiffness: 1000 }),
  // Ends the animation as soon as its motion is no longer visible. Otherwise, `then` of `close` would run too late.
  energyThreshold: 1e-6,
}

/**
 * Time until the phase changes from `opening` to `open`. Exercises and the voice room load only then, so that the
 * animation runs smoothly.
 */
const OPENING_MS = isTablet ? 340 : 500

type PracticeShellState = {
  phase: 'closed' | 'opening' | 'open' | 'closing'
  open: () => void
  /** `then` runs when the practice has closed. */
  close: (then?: () => void) => void
}

/** 0: the practice is a card on the home's progress page. 1: it fills the window. */
export const practiceProgress = makeMutable(0)

let openingTimer: ReturnType<typeof setTimeout> | undefined

export const usePracticeShellStore = create<PracticeShellState>()((set, get) => ({
  phase: 'closed',
  open: () => {
    if (get().phase !== 'closed') return
    set({ phase: 'opening' })
    practiceProgress.set(withSpring(1, SPRING))
    openingTimer = setTimeout(() => set({ phase: 'open' }), OPENING_MS)
  },
  close: (then) => {
    const { phase } = get()
    if (phase === 'closed' || phase === 'closing') return
    clearTimeout(openingTimer)
    set({ phase: 'closing' })
    const finish = () => {
      set({ phase: 'closed' })
      useUserVocabStore.getState().clearSmartPractice()
      then?.()
    }
    practiceProgress.set(withSpring(0, SPRING, () => scheduleOnRN(finish)))
  },
}))
