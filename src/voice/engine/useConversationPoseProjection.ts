import { useEffect, useLayoutEffect, useRef } from 'react'
import type { ConversationState } from '../turns/conversationPhase'
import { showPausedPose, showSpeakingPose, useBrimoCoreStore } from '../tutor/useBrimoCoreStore'

/**
 * Changes the pose of the tutor's character when an answer is first heard, and when the conversation is paused, parked
 * or resumed.
 */
export function useConversationPoseProjection(phase: ConversationState['phase'], wasTutorHeard: boolean) {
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
    if (wasTutorHeard) showSpeakingPose()
  }, [wasTutorHeard])
}
