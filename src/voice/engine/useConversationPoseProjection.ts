import { useLayoutEffect, useRef } from 'react'
import type { ConversationState } from '../conversationPhase'
import { useBrimoCoreStore } from '../useBrimoCoreStore'

/** Shows in the tutor's pose that the conversation is held, and that it goes on. */
export function useConversationPoseProjection(phase: ConversationState['phase']) {
  const previousPhase = useRef(phase)

  // Before the frame is drawn, so that no frame shows the new phase with the old pose.
  useLayoutEffect(() => {
    const wasHeld = previousPhase.current === 'paused' || previousPhase.current === 'parked'
    previousPhase.current = phase
    const { setPaused, setListening, setSpeaking } = useBrimoCoreStore.getState()

    if (phase === 'idle') return
    if (phase === 'parked') {
      setSpeaking(false)
      return
    }
    if (phase === 'paused') {
      setListening(false)
      setSpeaking(false)
      setPaused(true)
      return
    }
    setPaused(false)
    if (wasHeld && phase === 'aiResponding') {
      setListening(false)
      setSpeaking(true)
    }
  }, [phase])
}
