import { useLayoutEffect, useRef } from 'react'
import type { ConversationState } from '../conversationPhase'
import { hold, speak, useBrimoCoreStore } from '../useBrimoCoreStore'

/** Shows in the tutor's pose that the conversation is held, and that it goes on. */
export function useConversationPoseProjection(phase: ConversationState['phase']) {
  const previousPhase = useRef(phase)

  // Before the frame is drawn, so that no frame shows the new phase with the old pose.
  useLayoutEffect(() => {
    const wasHeld = previousPhase.current === 'paused' || previousPhase.current === 'parked'
    previousPhase.current = phase
    const { setState: pose } = useBrimoCoreStore

    if (phase === 'idle') return
    if (phase === 'parked') pose({ speaking: false })
    else if (phase === 'paused') hold()
    else if (wasHeld && phase === 'aiResponding') speak()
    else pose({ paused: false })
  }, [phase])
}
