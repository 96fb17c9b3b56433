import { useRef, useState } from 'react'
import { useSharedValue, withSpring } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { useTimers } from '@/design/motion/useTimers'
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
import { PHASES, type StagePhase } from './stagePhases'
import { useReturnHome } from './useReturnHome'

/** Value of `conversationProgress` after `lift`, until the tutor has arrived in the conversation. */
const LIFTED_PROGRESS = 0.4

export type HomeStage = ReturnType<typeof useHomeStage>

/** State that all conversations on the home share, and the ways into a conversation and back. */
export function useHomeStage() {
  const { conv } = useConversationContext()
  const flowRef = useRef<BrimoFlowCanvasHandle>(null)
  const conversationRef = useRef<BrimoConversationHandle>(null)
  const [initialProgress] = useState(() =>
    selectReturningUserSignInRevealActive(useOnboardingHomeHandoffStore.getState()) ? 1 : 0,
  )
  /** Progress of the layout. 0: idle home. 0.4: tutor lifted by the start scene. 1: conversation. */
  const conversationProgress = useSharedValue(initialProgress)
  /** Opacity of the tutor in `BrimoConversation`. 0 while the canvas plays the start scene. */
  const conversationTutorOpacity = useSharedValue(1)
  /** Position of the tutor in `BrimoConversation`. 0: as in a conversation. 1: as on the home. */
  const bodyOffsetYProgress = useSharedValue(0)
  const [phase, setPhase] = useState<StagePhase>('home')
  const timers = useTimers()
  const goHome = useReturnHome({ conversationProgress, flowRef, conversationRef, setPhase })

  /** Call this when the layout has stopped moving. */
  const settle = () => setPhase((current) => (current === 'arriving' ? 'talking' : current))

  function moveIntoConversation() {
    setPhase('arriving')
    conversationProgress.set(
      withSpring(1, CONVERSATION_SPRING, (finished) => {
        if (finished) scheduleOnRN(settle)
      }),
    )
  }

  return {
    conv,
    flowRef,
    conversationRef,
    conversationProgress,
    conversationTutorOpacity,
    bodyOffsetYProgress,
    phase,
    ...PHASES[phase],

    /** Enters a conversation with the start scene. */
    lift() {
      conversationTutorOpacity.set(0)
      flowRef.current?.startConversation()
      conversationProgress.set(0)
      conversationProgress.set(withSpring(LIFTED_PROGRESS, CONVERSATION_SPRING))
      timers.nextFrame(() => setPhase('lifting'))
    },
    /**
     * Enters a conversation without the start scene. `inPlace`: an overlay already shows the tutor in its final
     * position.
     */
    enter({ inPlace = false } = {}) {
      flowRef.current?.enterConversationMode({ keepRiveActive: inPlace })
      if (!inPlace) {
        bodyOffsetYProgress.set(1)
        bodyOffsetYProgress.set(withSpring(0, BRIMO_HOME_SLIDE_SPRING))
      }
      conversationProgress.set(0)
      moveIntoConversation()
    },
    settle,
    goHome,
    /** Returns to the home without animations, while another screen covers the stage. */
    snapHome() {
      conversationProgress.set(0)
      setPhase('home')
      flowRef.current?.reset({ snap: true })
    },

    /** `BrimoConversation` now shows the tutor, so hide the start scene. */
    onConversationTutorReady() {
      conversationTutorOpacity.set(1)
      flowRef.current?.finishConversationStartHandoff()
    },
    onCanvasPhaseChange(canvasPhase: BrimoFlowCanvasPhase) {
      if (canvasPhase === 'conversation-start-settled') moveIntoConversation()
      else if (canvasPhase === 'home') conversationTutorOpacity.set(1)
    },
  }
}
