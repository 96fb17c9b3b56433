import { useRef } from 'react'
import { withSpring } from 'react-native-reanimated'
import { useLatestRef } from '@/design/useLatestRef'
import { useTimers } from '@/design/useTimers'
import { CONVERSATION_SPRING } from '@/stage/tutor/BrimoFlowCanvas'
import { useBrimoCoreStore } from '@/voice/useBrimoCoreStore'
import type { HomeStage } from './useHomeStage'

/** The home's own tutor fades in beneath the one that the conversation view has brought. */
const TEARDOWN_DELAY_MS = 120

type Options = {
  /** What occupies the stage: a conversation, or the pose that a hand-over holds. */
  hostKind: 'conversation' | 'onboarding'
  /** False refuses the close; nothing has changed then. */
  onBeginClose?: () => boolean
  /** The tutor is home: whatever held it in the conversation's pose lets go. */
  onDropPins?: () => void
  /** The last step. `fromHeader`: the tutor has been carried home by the conversation view. */
  onTeardown: (how: { fromHeader: boolean }) => void
}

/** The one way back from a conversation to the idle home. A close that runs already is not repeated. */
export function useCloseToHomeIdle(stage: HomeStage, options: Options) {
  const latest = useLatestRef(options)
  const closing = useRef(false)
  const timers = useTimers()

  function closeToHomeIdle() {
    if (closing.current || latest.current.onBeginClose?.() === false) return
    closing.current = true

    stage.lp.set(withSpring(0, CONVERSATION_SPRING))
    const { listening, paused } = useBrimoCoreStore.getState()
    useBrimoCoreStore.setState({ listening: false, speaking: false, paused: false, transitioning: false })
    stage.flowRef.current?.prepareHomeCoreForReveal()

    const view = stage.conversationRef.current
    if (!view) return conclude(false)
    view.closeFromConversation(conclude, {
      slideBodyToHome: true,
      settleLiveCoreFirst: listening,
      slideLiveCore: latest.current.hostKind === 'onboarding' && paused,
    })
  }

  function conclude(fromHeader: boolean) {
    stage.setInConversation(false)
    stage.setConversationActive(false)
    latest.current.onDropPins?.()
    stage.flowRef.current?.reset({ snap: fromHeader })
    useBrimoCoreStore.getState().setTransitioning(false)

    timers.after(TEARDOWN_DELAY_MS, () => {
      closing.current = false
      stage.setConversationSettled(false)
      latest.current.onTeardown({ fromHeader })
    })
  }

  return closeToHomeIdle
}
