import { useRef, useState } from 'react'
import { useSharedValue } from 'react-native-reanimated'
import {
  selectReturningUserSignInRevealActive,
  useOnboardingHomeHandoffStore,
} from '@/handoff/useOnboardingHomeHandoffStore'
import type { BrimoConversationHandle } from '@/stage/conversation/BrimoConversation'
import { useConversationContext } from '@/stage/conversation/useConversationContext'
import type { BrimoFlowCanvasHandle } from '@/stage/tutor/BrimoFlowCanvas'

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
  /** Of the tutor in the conversation view: hidden while the canvas plays the start. */
  const chromeBrimoOpacity = useSharedValue(1)
  /** 0 in the conversation's place, 1 in the home's; the conversation view moves it when it closes. */
  const bodyOffsetYProgress = useSharedValue(0)

  /** Some conversation occupies the stage. */
  const [conversationActive, setConversationActive] = useState(false)
  /** The tutor has arrived in the conversation view, which is live. */
  const [conversationSettled, setConversationSettled] = useState(false)
  /** The layout has arrived as well. */
  const [inConversation, setInConversation] = useState(false)

  return {
    conv,
    flowRef,
    conversationRef,
    lp,
    chromeBrimoOpacity,
    bodyOffsetYProgress,
    conversationActive,
    setConversationActive,
    conversationSettled,
    setConversationSettled,
    inConversation,
    setInConversation,
  }
}
