import { useRef, useState } from 'react'
import { useSharedValue, withSpring } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { useTimers } from '@/design/useTimers'
import {
  selectReturningUserSignInRevealActive,
  useOnboardingHomeHandoffStore,
} from '@/handoff/useOnboardingHomeHandoffStore'
import type { BrimoConversationHandle } from '@/stage/conversation/BrimoConversation'
import { useConversationContext } from '@/stage/conversation/useConversationContext'
import {
  type BrimoFlowCanvasHandle,
  type BrimoFlowCanvasPhase,
  CONVERSATION_SPRING,
} from '@/stage/tutor/BrimoFlowCanvas'
import { BRIMO_HOME_SLIDE_SPRING } from '@/stage/tutor/pillConstants'
import { useWayHome } from './useWayHome'

/** Where a start leaves the layout until the tutor has arrived in the conversation. */
const LIFTED_LP = 0.4

/**
 * home → (lifting) → arriving → talking → returning → home
 * "lifting": the start scene carries the tutor up. "arriving": the conversation view has the tutor, and is live; the
 * layout follows. "returning": the home has its tutor back, beneath the one that the conversation view has brought.
 */
const PHASES = {
  home: { conversationActive: false, conversationSettled: false, inConversation: false },
  lifting: { conversationActive: true, conversationSettled: false, inConversation: false },
  arriving: { conversationActive: true, conversationSettled: true, inConversation: false },
  talking: { conversationActive: true, conversationSettled: true, inConversation: true },
  returning: { conversationActive: false, conversationSettled: true, inConversation: false },
}
export type StagePhase = keyof typeof PHASES

export type HomeStage = ReturnType<typeof useHomeStage>

/** What all conversations of the home share: one tutor, one stage, one way into a conversation and back. */
export function useHomeStage() {
  const { conv } = useConversationContext()
  const flowRef = useRef<BrimoFlowCanvasHandle>(null)
  const conversationRef = useRef<BrimoConversationHandle>(null)
  const [initialLp] = useState(() =>
    selectReturningUserSignInRevealActive(useOnboardingHomeHandoffStore.getState()) ? 1 : 0,
  )
  /** The layout's progress: 0 the idle home, 0.4 the tutor lifted by a start, 1 in conversation. */
  const lp = useSharedValue(initialLp)
  /** Opacity of the tutor in the conversation view: hidden while the canvas plays the start. */
  const chromeBrimoOpacity = useSharedValue(1)
  /** Place of the tutor in the conversation view: 0 the conversation's, 1 the home's. */
  const bodyOffsetYProgress = useSharedValue(0)
  const [phase, setPhase] = useState<StagePhase>('home')
  const timers = useTimers()
  const goHome = useWayHome({ lp, flowRef, conversationRef, setPhase })

  /** The layout has come to rest. */
  const settle = () => setPhase((current) => (current === 'arriving' ? 'talking' : current))

  function arrive() {
    setPhase('arriving')
    lp.set(
      withSpring(1, CONVERSATION_SPRING, (finished) => {
        if (finished) scheduleOnRN(settle)
      }),
    )
  }

  return {
    conv,
    flowRef,
    conversationRef,
    lp,
    chromeBrimoOpacity,
    bodyOffsetYProgress,
    phase,
    ...PHASES[phase],

    /** Into a conversation by the start scene. */
    lift() {
      chromeBrimoOpacity.set(0)
      flowRef.current?.startConversation()
      lp.set(0)
      lp.set(withSpring(LIFTED_LP, CONVERSATION_SPRING))
      timers.nextFrame(() => setPhase('lifting'))
    },
    /** Into a conversation at once. `inPlace`: the tutor stands there already, on what covers the stage. */
    enter({ inPlace = false } = {}) {
      flowRef.current?.enterConversationMode({ keepRiveActive: inPlace })
      if (!inPlace) {
        bodyOffsetYProgress.set(1)
        bodyOffsetYProgress.set(withSpring(0, BRIMO_HOME_SLIDE_SPRING))
      }
      lp.set(0)
      arrive()
    },
    settle,
    goHome,
    /** At once, behind something that covers the stage. */
    snapHome() {
      lp.set(0)
      setPhase('home')
      flowRef.current?.reset({ snap: true })
    },

    /** The tutor can be seen in the conversation view, so the start scene may go. */
    handleChromeBrimoBodyReady() {
      chromeBrimoOpacity.set(1)
      flowRef.current?.finishConversationStartHandoff()
    },
    onCanvasPhaseChange(canvasPhase: BrimoFlowCanvasPhase) {
      if (canvasPhase === 'conversation-start-settled') arrive()
      else if (canvasPhase === 'home') chromeBrimoOpacity.set(1)
    },
  }
}
