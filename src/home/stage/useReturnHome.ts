import { type Dispatch, type RefObject, type SetStateAction, useRef } from 'react'
import { type SharedValue, withSpring } from 'react-native-reanimated'
import { useTimers } from '@/design/motion/useTimers'
import type { BrimoConversationHandle } from '@/stage/conversation/BrimoConversation'
import { type BrimoFlowCanvasHandle, CONVERSATION_SPRING } from '@/stage/tutor/BrimoFlowCanvas'
import { showIdlePose, useBrimoCoreStore } from '@/voice/tutor/useBrimoCoreStore'
import { PHASES, type StagePhase } from './stagePhases'

/** The home's tutor fades in behind the one in `BrimoConversation`, which is removed after this time. */
const TEARDOWN_DELAY_MS = 120

type Stage = {
  conversationProgress: SharedValue<number>
  flowRef: RefObject<BrimoFlowCanvasHandle | null>
  conversationRef: RefObject<BrimoConversationHandle | null>
  setPhase: Dispatch<SetStateAction<StagePhase>>
}

/**
 * Returns a function that moves the stage from a conversation back to the idle home. Repeated calls return the same
 * promise.
 */
export function useReturnHome({ conversationProgress, flowRef, conversationRef, setPhase }: Stage) {
  const returningRef = useRef<Promise<void>>(undefined)
  const timers = useTimers()

  /** `slideLiveCore`: the tutor moves in its present shape, not as four pills. */
  function start({ slideLiveCore = false }, done: () => void) {
    conversationProgress.set(withSpring(0, CONVERSATION_SPRING))
    const { listening, setTransitioning } = useBrimoCoreStore.getState()
    showIdlePose()
    setTransitioning(false)
    flowRef.current?.prepareHomeCoreForReveal()

    /** `hasMoved`: `BrimoConversation` has moved its tutor to the home's position. */
    function finish({ hasMoved }: { hasMoved: boolean }) {
      // The phase "returning" shows `BrimoConversation`. Skip it if that was not visible yet: a second tutor would appear.
      setPhase((current) => (PHASES[current].showsConversation ? 'returning' : 'home'))
      flowRef.current?.reset({ snap: hasMoved })
      setTransitioning(false)
      timers.after(TEARDOWN_DELAY_MS, () => {
        returningRef.current = undefined
        setPhase('home')
        done()
      })
    }
    const view = conversationRef.current
    if (!view) return finish({ hasMoved: false })
    view.closeFromConversation(finish, { settleLiveCoreFirst: listening, slideLiveCore })
  }

  return (options: { slideLiveCore?: boolean } = {}) => {
    const home = returningRef.current ?? new Promise<void>((resolve) => start(options, resolve))
    returningRef.current = home
    return home
  }
}
