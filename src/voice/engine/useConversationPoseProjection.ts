import { useEffect, useLayoutEffect, useRef } from 'react'
import type { ConversationState } from '../conversationPhase'
import { showPausedPose, showSpeakingPose, useBrimoCoreStore } from '../useBrimoCoreStore'

/** Changes the pose of the tutor's character when it is heard, and when the conversation is paused, parked or resumed. */
export function useConversationPoseProjection(phase: ConversationState['phase'], isTutorHeard: boolean) {
  const previousPhase = useRef(phase)

  // This is a layout effect, so that no frame shows the new phase with the old pose.
  useLayoutEffect(() => {
    const wasHeld = previousPhase.current === 'paused' || previousPhase.current === 'parked'
    previousPhase.current = phase

    if (phase === 'idle') return
    if (phase === 'parked') useBrimoCoreStore.setState({ speaking: false })
    else if (phase === 'paused') showPausedPose()
    else if (wasHeld && phase === 'aiResponding') showSpeakingPose()
    else useBrimoCoreStore.setState({ paused: false })
  }, [phase])

  useEffect(() => {
    if (isTutorHeard && phase === 'aiResponding') showSpeakingPose()
  }, [isTutorHeard, phase])
}
