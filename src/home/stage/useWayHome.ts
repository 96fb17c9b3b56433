import { type Dispatch, type RefObject, type SetStateAction, useRef } from 'react'
import { type SharedValue, withSpring } from 'react-native-reanimated'
import { useTimers } from '@/design/useTimers'
import type { BrimoConversationHandle } from '@/stage/conversation/BrimoConversation'
import { type BrimoFlowCanvasHandle, CONVERSATION_SPRING } from '@/stage/tutor/BrimoFlowCanvas'
import { rest, useBrimoCoreStore } from '@/voice/useBrimoCoreStore'
import type { StagePhase } from './useHomeStage'

/** The home's own tutor fades in beneath the one that the conversation view has brought. */
const TEARDOWN_DELAY_MS = 120

type Stage = {
  lp: SharedValue<number>
  flowRef: RefObject<BrimoFlowCanvasHandle | null>
  conversationRef: RefObject<BrimoConversationHandle | null>
  setPhase: Dispatch<SetStateAction<StagePhase>>
}

/** The one way back from a conversation to the idle home. Whoever asks again waits for the same return. */
export function useWayHome({ lp, flowRef, conversationRef, setPhase }: Stage) {
  const returning = useRef<Promise<void>>(undefined)
  const timers = useTimers()

  /** `slideLiveCore`: the tutor travels as it is, not as the four pills. */
  function start({ slideLiveCore = false }, done: () => void) {
    lp.set(withSpring(0, CONVERSATION_SPRING))
    const { listening, setTransitioning } = useBrimoCoreStore.getState()
    rest()
    setTransitioning(false)
    flowRef.current?.prepareHomeCoreForReveal()

    /** `carried`: the conversation view has brought the tutor to the home's place. */
    function conclude(carried: boolean) {
      // When the tutor has only stood there, not talked, the conversation view has nothing to show.
      setPhase((current) => (current === 'home' ? 'home' : 'returning'))
      flowRef.current?.reset({ snap: carried })
      setTransitioning(false)
      timers.after(TEARDOWN_DELAY_MS, () => {
        returning.current = undefined
        setPhase('home')
        done()
      })
    }
    const view = conversationRef.current
    if (!view) return conclude(false)
    view.closeFromConversation(conclude, { slideBodyToHome: true, settleLiveCoreFirst: listening, slideLiveCore })
  }

  return (options: { slideLiveCore?: boolean } = {}) => {
    const home = returning.current ?? new Promise<void>((resolve) => start(options, resolve))
    returning.current = home
    return home
  }
}
